import { BaseBusiness } from '../core/BaseBusiness';
import { AnySDK } from '../platform/AnySDK';

/** Keeps the screen on, since a player who thinks does not touch it. */
export class SystemBusiness extends BaseBusiness {
    override OnEnable() {
        if (AnySDK.Instance.Enable) AnySDK.Instance.SDKScreen.KeepScreenOn(true);
    }
}
