import { existsSync, mkdirSync, readdirSync, readFileSync, renameSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { ParseJson } from '../src/data/save/Kind';
import { Disk } from './Disk';
import { FileRequests, type Requests } from './FileRequests';

/** The window around the page. */
export interface ShellWindow {
    isFullScreen(): boolean;
    setFullScreen(isOn: boolean): void;
    /** Closes at once, without a question. */
    destroy(): void;
}

/** What the page hears: a value, or why there is none. */
export interface Reply {
    readonly value?: unknown;
    readonly reason?: string;
}

/**
 * All that the desktop shell knows: whose game it is, what they have achieved, and their saves, which lie in the folder
 * `cloud` for the store to carry from device to device. In `files` the game keeps what it likes. The page asks by name.
 */
export class Shell {
    private readonly _cloud: string;
    private readonly _onDisk: Requests;
    private readonly _requests: Requests = {
        isFullScreen: () => this._window.isFullScreen(),
        setFullScreen: (isOn: unknown) => this._window.setFullScreen(isOn === true),
        closeWindow: () => this._window.destroy(),
        getAccountId: () => this._account,
        getAchievement: (name: unknown) => this.Achieved.includes(name),
        activateAchievement: (name: unknown) => this.Achieve(name),
        saveTextToFile: (name: unknown, text: unknown) => Write(this.PathOf(name), String(text)),
        readTextFromFile: (name: unknown) => readFileSync(this.PathOf(name), 'utf8'),
        deleteFile: (name: unknown) => rmSync(this.PathOf(name)),
        getFileCount: () => this.Files.length,
        getFileNameAndSize: (index: unknown) => this.SizeOf(Number(index)),
    };

    constructor(
        private readonly _folder: string,
        private readonly _window: ShellWindow,
        private readonly _account: string,
        /** The folder of the game's own files. */
        page: string,
    ) {
        this._onDisk = FileRequests(new Disk(join(_folder, 'files'), page));
        this._cloud = join(_folder, 'cloud');
        mkdirSync(this._cloud, { recursive: true });
    }

    Answer(request: string, given: readonly unknown[]): Reply {
        const requests = Object.hasOwn(this._requests, request) ? this._requests : this._onDisk;
        const act = Object.hasOwn(requests, request) ? requests[request] : undefined;
        if (!act) return { reason: `no request ${request}` };
        try {
            return { value: act(...(given as never[])) };
        } catch (error) {
            return { reason: String(error) };
        }
    }

    /** The game tells again at each start what has been achieved, so that a damaged list heals. */
    private get Achieved(): readonly unknown[] {
        const file = join(this._folder, 'achievements.json');
        const achieved = existsSync(file) ? ParseJson(readFileSync(file, 'utf8')) : [];
        return Array.isArray(achieved) ? achieved : [];
    }

    private Achieve(name: unknown) {
        if (!this.Achieved.includes(name))
            Write(join(this._folder, 'achievements.json'), JSON.stringify([...this.Achieved, name]));
    }

    private get Files() {
        return readdirSync(this._cloud).filter(IsPlain);
    }

    private SizeOf(index: number) {
        const name = this.Files[index];
        if (!name) throw new Error(`no file ${index}`);
        return { name, size: statSync(join(this._cloud, name)).size };
    }

    private PathOf(name: unknown) {
        if (typeof name !== 'string' || !IsPlain(name)) throw new Error('not the name of a file');
        return join(this._cloud, name);
    }
}

/** Letters, digits, dots, dashes and underscores, and nothing that leads elsewhere. */
function IsPlain(name: string) {
    return /^[\w-][\w.-]*$/.test(name);
}

/** What was there stays whole until the new text is, also when the power fails. */
function Write(file: string, text: string) {
    const draft = join(file, '../.draft');
    writeFileSync(draft, text, { flush: true });
    renameSync(draft, file);
}
