import { Log } from '../core/Log';
import { EModuleKeys } from '../data/remote/RemoteConfigKeys';
import { RemoteConfigMgr } from '../data/remote/RemoteConfigMgr';
import { AnySDK } from '../platform/AnySDK';
import { GetStore } from '../platform/GetStore';
import { RetailIdDefine } from '../platform/ISDKChannel';
import { AdDataMgr } from '../state/AdDataMgr';

/** One store wants the player to be asked, once, whether ads may follow their taste. Calls back when that is settled. */
export function AskForConsent(settled: () => void) {
    if (GetStore() !== RetailIdDefine.HuaWei || AdDataMgr.Instance.HasSetPersonalized) {
        settled();
        return;
    }
    AnySDK.Instance.SDKChannel.showOpenBidding((isPersonalized) => {
        Keep(isPersonalized);
        settled();
    });
}

/** In two stores the studio answers for a player who has not chosen yet. */
export function PresumeConsent() {
    const store = GetStore();
    if (store !== RetailIdDefine.TouchFish && store !== RetailIdDefine.TouchFish_BrightWell) return;
    if (AdDataMgr.Instance.HasSetPersonalized) return;
    Keep(RemoteConfigMgr.Instance.IsModuleEnable(EModuleKeys.PERSONALIZED_AD));
}

function Keep(isPersonalized: boolean) {
    Log.Info(`Personalized ads: ${isPersonalized}`);
    AdDataMgr.Instance.HasSetPersonalized = true;
    AdDataMgr.Instance.IsPersonalized = isPersonalized;
}
