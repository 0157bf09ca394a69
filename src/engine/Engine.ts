import type { Host } from './Host';

/** The running engine. Everything that needs time, chance or the outside asks here. */
export let host: Host;

/** Begins a run on another host; what an earlier run still has on its clock never comes due. */
export function UseHost(next: Host) {
    host = next;
}
