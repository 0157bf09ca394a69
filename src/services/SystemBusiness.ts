import { BaseBusiness } from '../core/BaseBusiness';
import { StringDefine } from '../data/StringDefine';
import { host } from '../engine/Engine';
import { AnySDK } from '../platform/AnySDK';
import { Toast } from '../view/Toast';

/** Milliseconds in which one notice stands for all that could not be fetched. */
const Quiet = 5000;

/** Keeps the screen on, since a player who thinks does not touch it, and says when the network is missing. */
export class SystemBusiness extends BaseBusiness {
    private _hasTold = false;

    override OnEnable() {
        if (AnySDK.Instance.Enable) AnySDK.Instance.SDKScreen.KeepScreenOn(true);
        host.system.events.On('offline', this.OnOffline, this);
    }

    override OnDisable() {
        host.system.events.OffOwner(this);
    }

    private OnOffline() {
        if (this._hasTold) return;
        this._hasTold = true;
        this.Timer.AddDelayTimer(Quiet, () => {
            this._hasTold = false;
        });
        Toast(StringDefine.Net_Error.ToLocalString());
    }
}
