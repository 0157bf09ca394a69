import type { AsyncGroup } from '../core/AsyncGroup';
import { BaseBusiness } from '../core/BaseBusiness';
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
export class ToastBusiness extends KeepOpen(UIKeys.CommonToastView) {}
export class AlertBusiness extends KeepOpen(UIKeys.CommonAlertView) {}
export class MaskBusiness extends KeepOpen(UIKeys.CommonMaskView) {}
/** The buttons for the settings and the way out. */
export class AppUIBusiness extends KeepOpen(UIKeys.CommonSystemView) {}
