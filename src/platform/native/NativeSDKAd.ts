import { Guard } from '../../engine/Clock';
import { convert } from '../../sdk/errors/SDKError';
import { ImplType, ServiceType, ServiceTypeOption } from '../../sdk/Kinds';
import { ServiceSDK } from '../../sdk/ServiceSDK';
import { StubAwait, Tasker } from '../../sdk/Tasker';
import { GetStore } from '../GetStore';
import type { AdGroup, ISDKAd, SDKAdParam } from '../ISDKAd';
import { RetailIdDefine } from '../ISDKChannel';
import { AskService, CodesOf } from '../maker/AskService';

/** A full-page ad that one store refuses although it was shown. */
const refusedButShown = { store: RetailIdDefine.TouchFish_BrightWell, group: 'Group2', why: '903004-402' };

/** Ads of the store, fetched ahead: after each the next one is. */
export class NativeSDKAd implements ISDKAd {
    private _hasToldAge = false;

    PreloadGroup(group: AdGroup, isPersonalized: boolean) {
        if (GetStore() !== RetailIdDefine.HuaWei || this._hasToldAge) Preload(group, isPersonalized);
        else this.TellAge(isPersonalized, () => Preload(group, isPersonalized));
    }

    ShowGroup(ad: SDKAdParam, caller?: unknown) {
        const { group = 'NoGroup', isPersonalized = false } = ad;
        // A build without ads throws here, and whoever asked gives the reward.
        const ads = ServiceSDK.getService(ServiceType.AdService);
        const close = (isWatched: boolean) => {
            Guard('After an ad', () => ad.Close.call(caller, isWatched));
        };
        const next = () => Guard('Preload an ad', () => this.PreloadGroup(group, isPersonalized));
        Tasker.from2(() => ads.showGroup(group)).await(
            new StubAwait({
                onSuccess: () => {
                    close(true);
                    next();
                },
                onError: (error) => {
                    const why = CodesOf(error);
                    const isShown =
                        GetStore() === refusedButShown.store &&
                        group === refusedButShown.group &&
                        why === refusedButShown.why;
                    close(isShown);
                    if (!isShown) Guard('After an ad', () => ad.Error.call(caller, why, convert(error).code));
                    next();
                },
                onCancel: () => {
                    close(false);
                    next();
                },
            }),
        );
    }

    /** One store wants to know, before the first ad, whether a minor plays. */
    private TellAge(isPersonalized: boolean, told: () => void) {
        const ask = () => ServiceSDK.getService(ServiceType.AuthenticateService).queryAuthenticateState();
        AskService('queryAuthenticateState', ask, ({ realNameType }) => {
            const huawei = new ServiceTypeOption(ServiceType.AdManagerService, ImplType.Huawei);
            const rules = [realNameType !== 2, !isPersonalized, !isPersonalized] as const;
            ServiceSDK.getService(huawei).setRegulationsStatus?.(...rules);
            this._hasToldAge = true;
            return true;
        }).On(({ Result }) => {
            if (Result) told();
        });
    }
}

function Preload(group: AdGroup, isPersonalized: boolean) {
    ServiceSDK.getService(ServiceType.AdService).preloadGroup(1, isPersonalized, group);
}
