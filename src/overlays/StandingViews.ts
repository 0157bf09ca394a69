import type { AsyncGroup } from '../core/async/AsyncGroup';
import { BaseBusiness } from '../core/BaseBusiness';
import { AnySDK } from '../platform/AnySDK';
import type { UIKey } from '../view/UIKey';
import { UIKeys } from '../view/UIKeys';

/** Keeps a screen open for the whole run, so that it hears every request. */
function KeepOpen(view: UIKey): new () => BaseBusiness {
    return class extends BaseBusiness {
        /** The game must be able to ask and to answer before it begins. */
        override OnLoadAsync(group: AsyncGroup) {
            group.AddAsync(this.Context.UI.PreloadAsync(view));
        }

        override OnEnable() {
            this.Context.UI.OpenAsync(view);
        }

        override OnDisable() {
            this.Context.UI.Close(view);
        }
    };
}

export class TipBusiness extends KeepOpen(UIKeys.CommonTipView) {}
export class WaitingBusiness extends KeepOpen(UIKeys.CommonWaitingView) {}
export class ToastBusiness extends KeepOpen(UIKeys.CommonToastView) {}
export class AlertBusiness extends KeepOpen(UIKeys.CommonAlertView) {}
export class MaskBusiness extends KeepOpen(UIKeys.CommonMaskView) {}
/** The buttons for the settings and the way out; besides one that films the game, where the platform can. */
export class AppUIBusiness extends KeepOpen(UIKeys.CommonSystemView) {
    override OnEnable() {
        super.OnEnable();
        const sdk = AnySDK.Instance;
        if (sdk.Enable && sdk.SDKRecorder) this.Context.UI.OpenAsync(UIKeys.CommonRecordView);
    }

    override OnDisable() {
        super.OnDisable();
        this.Context.UI.Close(UIKeys.CommonRecordView);
    }
}
