import { Assets } from './assets/Assets';
import type { Host } from './Host';
import { Stage } from './Stage';

/** What the place that we run in gives: time, chance, storage, sound and the network. */
export let host: Host;

/** What is shown. */
export let stage: Stage;

/** The bundles and what is loaded from them. */
export let assets: Assets;

/** Begins a run on another host; what an earlier run still has on its clock never comes due. */
export function StartEngine(on: Host) {
    host = on;
    stage = new Stage(on.clock);
    assets = new Assets(on);
}
