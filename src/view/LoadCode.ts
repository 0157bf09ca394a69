import { Async } from '../core/async/Async';
import { LogError } from '../core/Log';
import { host } from '../engine/Engine';

/** Milliseconds after which the player is told that code is still on its way. */
const Late = 8000;
const Pause = 1000;

/**
 * Code that comes in the end: what could not be fetched is asked for again, and meanwhile the player is told. Nothing to
 * wait for where `request` gives nothing.
 */
export function LoadCode(name: string, request: () => Promise<unknown> | undefined) {
    const first = request();
    if (!first) return undefined;
    const load = new Async();
    const { missing } = host.system;
    const late = host.clock.After(Late, () => missing.Add(name));
    const wait = (code: Promise<unknown> | undefined) => {
        Promise.resolve(code).then(
            () => {
                late.Cancel();
                missing.Delete(name);
                load.Completed();
            },
            (thrown) => {
                if (!missing.Has(name)) LogError(`${name} cannot be loaded`, thrown);
                missing.Add(name);
                host.clock.After(Pause, () => wait(request()));
            },
        );
    };
    wait(first);
    return load;
}
