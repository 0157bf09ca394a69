import type { Context } from '../core/Context';
import { Singleton } from '../core/Singleton';
import { StringDefine } from '../data/StringDefine';
import { host } from '../engine/Engine';
import { AnySDK } from '../platform/AnySDK';
import { AlertMgr, UIAlertAni } from './AlertMgr';
import { ReturnToTitle } from './ReturnToTitle';
import { SceneKeys } from './SceneKeys';

/** Asks once at a time whether to leave: a game for the title, and the title for good. */
export class LeaveMgr extends Singleton {
    static get Instance() {
        return Singleton.Of(LeaveMgr);
    }

    private _isAsking = false;

    Ask(context: Context) {
        if (this._isAsking) return;
        this._isAsking = true;
        AlertMgr.Instance.Open((alert) => {
            const close = () => AlertMgr.Instance.Close(alert);
            const leave = () => {
                if (!IsBeforeGame(context)) {
                    ReturnToTitle(context, { onDark: close });
                    return;
                }
                close();
                if (AnySDK.Instance.Enable) AnySDK.Instance.SDKChannel.ExitGame();
                else host.system.Exit();
            };
            alert.Content = StringDefine.STRING_6.ToLocalString();
            alert.ShowOption = { Ani: UIAlertAni.Centre_Zoom_Entry };
            alert.HideOption = {
                Ani: UIAlertAni.Centre_Zoom_Exist,
                Callback: () => {
                    this._isAsking = false;
                },
            };
            alert.LeftOption = { EvName: StringDefine.STRING_4.ToLocalString(), Callback: leave };
            alert.RightOption = { EvName: StringDefine.STRING_5.ToLocalString(), Callback: close };
        }, this);
    }
}

/** Whether the player has no game yet that could be left. */
export function IsBeforeGame({ Scene }: Context) {
    return Scene.FocusScene === SceneKeys.UpdateScene || Scene.FocusScene === SceneKeys.LoginScene;
}
