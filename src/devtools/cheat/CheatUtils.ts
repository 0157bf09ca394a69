import { Async } from '../../core/async/Async';
import type { Context } from '../../core/Context';
import { FrameworkEventDefine } from '../../core/events/FrameworkEventDefine';
import { FrameworkEventSingle } from '../../core/events/FrameworkEventSingle';
import { RunScene } from '../../game/flow/Navigation';
import type { PageKeys } from '../../view/PageKeys';
import type { SceneKeys } from '../../view/SceneKeys';
import { ShadyTransition } from '../../view/ShadyTransition';
import type { UIKey } from '../../view/UIKey';

/** Without a page the player stands where the save says. */
export interface Destination {
    readonly scene: SceneKeys;
    readonly page?: PageKeys;
    readonly far?: UIKey;
}

/**
 * Fades to another place, also to one in the running scene. That scene ends before the save is changed, or its walls
 * would answer to all that happens to it.
 */
export function GotoScene({ Scene }: Context, prepare: () => Destination) {
    const onReady = () => {
        const arrived = new Async();
        const old = Scene.FocusScene;
        const go = () => {
            const { scene, page, far } = prepare();
            const run = RunScene(scene, page, far);
            if (!run) arrived.Completed();
            run?.On(() => {
                if (old) FrameworkEventSingle.Instance.Dispatch(FrameworkEventDefine.SCENE_SWITCH, scene, old);
                arrived.Completed();
            });
        };
        const left = old && Scene.RemoveSceneAsync(old);
        if (left) left.On(go);
        else go();
        return arrived;
    };
    ShadyTransition({ onReady });
}
