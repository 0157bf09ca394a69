import { type SDKVoid, Tasker } from './Tasker';
import type { SystemFacts } from './utils/SystemFacts';

/** What whoever starts the SDK says about the build that is running, and lends it of the place around. */
export interface Build {
    readonly system: SystemFacts;
    /** Lays the ground for the services: `nativeLaunch` where they are scripts, `mobileLaunch` on phones. */
    callNative(): Tasker<Launched>;
    /** Loads a vendor's script into the page, once; after a failure it may be tried again. Only web pages can. */
    loadScript?(id: string, url: string, done: (error: Error | null) => void): void;
    /** Asks the desktop shell around a page for something on one of its channels. */
    readonly askShell?: (channel: string, ...values: string[]) => Promise<ShellAnswer>;
}

/** Code 0 is success. */
export type ShellAnswer = readonly [code: number, message: string, data: Readonly<Record<string, string>>];

/** The ground is laid. */
export interface Launched {
    /** The last step of a start; after a failure it is taken again. */
    start(deviceId?: string): Tasker<SDKVoid>;
}

/** The running one, from the start on. */
export let build: Build | undefined;

export function UseBuild(running: Build) {
    build = running;
}

/** Loads a vendor's script, where there is a page for it and the service's settings say from where. */
export function loadScript(id: string, script_url: unknown, query = ''): Tasker<SDKVoid> {
    return Tasker.empty().hookMap<SDKVoid>((nothing, resolve, reject) => {
        if (!script_url || !build?.loadScript) throw new Error(`no place for ${id}`);
        build.loadScript(id, `${script_url}${query}`, (error) => (error ? reject(error) : resolve(nothing)));
    });
}
