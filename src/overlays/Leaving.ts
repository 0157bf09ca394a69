import { AudioDefine } from '../audio/AudioDefine';
import { GameAudioMgr } from '../audio/GameAudioMgr';
import type { Context } from '../core/Context';
import { EventDefine } from '../core/EventDefine';
import { EventSingle } from '../core/EventSingle';
import { Singleton } from '../core/Singleton';
import { StringDefine } from '../data/StringDefine';
import { AlertMgr, UIAlertAni } from '../view/AlertMgr';
import { SceneKeys } from '../view/SceneKeys';
import { ShadyTransition } from '../view/ShadyTransition';
import { TransitionDataMgr } from '../view/TransitionDataMgr';

/** Saves, and fades to the title unless it is there already. The saved position stays: the player goes on from there. */
export function ReturnToTitle({ Scene }: Context, onReady?: () => void) {
    EventSingle.Instance.Dispatch(EventDefine.ARCHIVE_SAVE);
    if (Scene.FocusScene === SceneKeys.LoginScene) return;
    ShadyTransition({
        onReady: () => {
            onReady?.();
            GameAudioMgr.Instance.PlayBgm(AudioDefine.AUDIO_4);
            return Scene.RunSceneAsync(SceneKeys.LoginScene);
        },
    });
}

/** Asks whether the player wants to leave: a room for the title, the title for the world outside. */
export class Leaving extends Singleton {
    static get Instance() {
        return Singleton.Of(Leaving);
    }

    private _isAsking = false;

    /** `exit` ends the game. Whoever asks a second time, or on the way, is not heard. */
    Ask(context: Context, exit: () => void) {
        if (this._isAsking || TransitionDataMgr.Instance.InShady) return;
        this._isAsking = true;
        AlertMgr.Instance.Open((alert) => {
            const close = () => AlertMgr.Instance.Close(alert);
            const onHidden = () => {
                this._isAsking = false;
            };
            const leave = () => {
                if (!IsBeforeGame(context)) {
                    ReturnToTitle(context, close);
                    return;
                }
                close();
                exit();
            };
            alert.Content = StringDefine.STRING_6.ToLocalString();
            alert.ShowOption = { Ani: UIAlertAni.Centre_Zoom_Entry };
            alert.HideOption = { Ani: UIAlertAni.Centre_Zoom_Exist, Callback: onHidden };
            alert.LeftOption = { EvName: StringDefine.STRING_4.ToLocalString(), Callback: leave };
            alert.RightOption = { EvName: StringDefine.STRING_5.ToLocalString(), Callback: close };
        }, this);
    }
}

export function IsBeforeGame({ Scene }: Context) {
    return Scene.FocusScene === SceneKeys.UpdateScene || Scene.FocusScene === SceneKeys.LoginScene;
}
