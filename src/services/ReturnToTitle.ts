import { AudioDefine } from '#numbers';
import { GameAudioMgr } from '../audio/GameAudioMgr';
import type { Context } from '../core/Context';
import { EventDefine } from '../core/events/EventDefine';
import { EventSingle } from '../core/events/EventSingle';
import { SceneKeys } from '../view/SceneKeys';
import { ShadyTransition } from '../view/ShadyTransition';

/** Saves, and fades to the title unless it is there already. */
export function ReturnToTitle({ Scene }: Context) {
    EventSingle.Instance.Dispatch(EventDefine.ARCHIVE_SAVE);
    if (Scene.FocusScene === SceneKeys.LoginScene) return;
    ShadyTransition({
        onReady: () => {
            GameAudioMgr.Instance.SetDefaultBGM(AudioDefine.AUDIO_4);
            return Scene.RunSceneAsync(SceneKeys.LoginScene);
        },
    });
}
