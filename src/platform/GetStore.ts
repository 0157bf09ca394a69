import { AnySDK } from './AnySDK';

/** The id of the store that the game came from; empty where the platform has no services. */
export function GetStore() {
    return AnySDK.Instance.Enable ? AnySDK.Instance.SDKChannel.GetRetailId() : '';
}
