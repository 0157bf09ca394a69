import { AudioDefine } from '#numbers';
import { GameAudioMgr } from '../audio/GameAudioMgr';
import type { Async } from '../core/async/Async';
import type { Context } from '../core/Context';
import { EventDefine } from '../core/events/EventDefine';
import { EventSingle } from '../core/events/EventSingle';
import { host } from '../engine/Engine';
import { SceneKeys } from './SceneKeys';
import { ShadyTransition } from './ShadyTransition';
import { TransitionDataMgr } from './TransitionDataMgr';

/** Milliseconds after which a fade that was in the way is looked at again. */
const Pause = 100;

/**
 * The way back from a game: saves, and leads to the title and its music. The saved position stays as it is, so the
 * player goes on from there. `onDark` is called in the middle of the fade.
 */
export function ReturnToTitle(context: Context, { fades = true, onDark = () => {} } = {}) {
    EventSingle.Instance.Dispatch(EventDefine.ARCHIVE_SAVE);
    const enter = () => {
        onDark();
        GameAudioMgr.Instance.SetDefaultBGM(AudioDefine.AUDIO_4);
        return context.Scene.RunSceneAsync(SceneKeys.LoginScene);
    };
    if (fades) FadeToTitle(context, enter);
    else enter();
}

/** Another fade would not hear of it, and may lead into the next room: it ends first. */
function FadeToTitle(context: Context, enter: () => Async) {
    if (TransitionDataMgr.Instance.InShady) host.clock.After(Pause, () => FadeToTitle(context, enter));
    else if (context.Scene.FocusScene !== SceneKeys.LoginScene) ShadyTransition({ onReady: enter });
}
