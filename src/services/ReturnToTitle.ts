import { AudioDefine } from '#numbers';
import { GameAudioMgr } from '../audio/GameAudioMgr';
import type { Context } from '../core/Context';
import { EventDefine } from '../core/events/EventDefine';
import { EventSingle } from '../core/events/EventSingle';
import { host } from '../engine/Engine';
import { SceneKeys } from '../view/SceneKeys';
import { ShadyTransition } from '../view/ShadyTransition';
import { TransitionDataMgr } from '../view/TransitionDataMgr';

/** Milliseconds after which a fade that was in the way is looked at again. */
const Pause = 100;

/** Saves, and fades to the title unless it is there already. */
export function ReturnToTitle(context: Context) {
    EventSingle.Instance.Dispatch(EventDefine.ARCHIVE_SAVE);
    FadeToTitle(context);
}

/** Another fade would not hear of it, and may lead into the next room: it ends first. */
function FadeToTitle(context: Context) {
    const { Scene } = context;
    if (TransitionDataMgr.Instance.InShady) {
        host.clock.After(Pause, () => FadeToTitle(context));
        return;
    }
    if (Scene.FocusScene === SceneKeys.LoginScene) return;
    ShadyTransition({
        onReady: () => {
            GameAudioMgr.Instance.SetDefaultBGM(AudioDefine.AUDIO_4);
            return Scene.RunSceneAsync(SceneKeys.LoginScene);
        },
    });
}
