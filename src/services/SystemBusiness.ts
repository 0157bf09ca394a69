import { BaseBusiness } from '../core/BaseBusiness';
import { AnySDK } from '../platform/AnySDK';

/** A player who thinks does not touch the screen; it stays on all the same. */
export class SystemBusiness extends BaseBusiness {
    override OnEnable() {
        if (AnySDK.Instance.Enable) AnySDK.Instance.SDKScreen.KeepScreenOn(true);
    }
}
