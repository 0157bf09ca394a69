import { BaseBusiness } from '../core/BaseBusiness';
import { EventDefine } from '../core/events/EventDefine';
import { EventSingle } from '../core/events/EventSingle';
import { Platform } from '../core/Platform';
import { StringDefine } from '../data/StringDefine';
import { host } from '../engine/Engine';
import { AlertMgr, UIAlertAni } from '../view/AlertMgr';
import { SceneKeys } from '../view/SceneKeys';
import { ReturnToTitle } from './ReturnToTitle';

/** Keys that mean the same everywhere in the game: the way back, and on the desktop the window's own. */
export class ShortcutBusiness extends BaseBusiness {
    private _isAsking = false;

    override OnEnable() {
        host.system.events.On('key', this.OnKey, this);
    }

    override OnDisable() {
        host.system.events.OffOwner(this);
    }

    private OnKey(key: string) {
        const { system } = host;
        if (Platform.IsSteam) {
            if (key === 'F11') system.fullScreen = !system.fullScreen;
            else if (key === 'Escape' && system.fullScreen) system.fullScreen = false;
            else if (key === 'Escape') this.AskToLeave();
        } else if (key === (Platform.IsNative ? 'GoBack' : 'Escape')) {
            EventSingle.Instance.Dispatch(EventDefine.BACKSPACE_KEY_UP);
        }
    }

    private AskToLeave() {
        if (this._isAsking) return;
        this._isAsking = true;
        AlertMgr.Instance.Open((alert) => {
            alert.Content = StringDefine.STRING_6.ToLocalString();
            alert.ShowOption = { Ani: UIAlertAni.Centre_Zoom_Entry };
            alert.HideOption = {
                Ani: UIAlertAni.Centre_Zoom_Exist,
                Callback: () => {
                    this._isAsking = false;
                },
            };
            alert.LeftOption = {
                EvName: StringDefine.STRING_4.ToLocalString(),
                Callback: () => {
                    AlertMgr.Instance.Close(alert);
                    if (this.Context.Scene.FocusScene === SceneKeys.LoginScene) host.system.Exit();
                    else ReturnToTitle(this.Context);
                },
            };
            alert.RightOption = {
                EvName: StringDefine.STRING_5.ToLocalString(),
                Callback: () => AlertMgr.Instance.Close(alert),
            };
        }, this);
    }
}
