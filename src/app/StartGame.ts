import { components } from '#components';
import { ForgetSingletons } from '../core/Singleton';
import { RegisterComponents } from '../engine/assets/Build';
import { DisplayNode } from '../engine/DisplayNode';
import { StartEngine, stage } from '../engine/Engine';
import type { Host } from '../engine/Host';
import { Launch } from './Launch';

/**
 * Begins a run of the game, in a browser as in a test; nothing of an earlier run is left. From then on every
 * `stage.Frame` drives it. Destroying the node that this gives back ends the game in order.
 */
export function StartGame(on: Host) {
    ForgetSingletons();
    StartEngine(on);
    RegisterComponents(components);
    const game = new DisplayNode('Game');
    game.AddComponent(Launch);
    stage.Root.Add(game);
    return game;
}
