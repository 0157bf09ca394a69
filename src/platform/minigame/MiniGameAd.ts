import { Log, LogError } from '../../core/Log';
import { AdScreen } from '../../sdk/ads/AdScreen';
import type { PlatformError } from '../../sdk/Vendors';
import { AdType, type ISDKAd, type SDKAdParam } from '../ISDKAd';
import type { MiniGameApi } from './MiniGameApi';

/** The platform's own ads, one at a time. Each request ends once: with `Close`, or with `Error` when nothing is shown. */
export class MiniGameAd implements ISDKAd {
    private _isRunning = false;
    /** The platform has one for the whole run, whatever is shown in it. */
    private _video?: AdScreen;

    /** `refuse` tells why the platform has no ads of a kind. */
    constructor(
        private readonly _api: MiniGameApi,
        private readonly _refuse: (type: AdType) => string | undefined,
    ) {}

    /** The platform fetches them by itself. */
    PreloadGroup() {}

    ShowGroup(ad: SDKAdParam, caller?: unknown) {
        const refusal = this._refuse(ad.type);
        if (this._isRunning) {
            Log.Info('广告正在运行中...');
            ad.Close.call(caller, false);
        } else if (refusal) ad.Error.call(caller, refusal, -1);
        else this.Show(this.Take(ad), ad, caller);
    }

    private Take({ type, adUnitId }: SDKAdParam) {
        if (!adUnitId) throw new Error(`This build has no place for ads of the kind ${AdType[type]}`);
        if (type === AdType.Interstitial) return new AdScreen(this._api.createInterstitialAd({ adUnitId }));
        this._video ??= new AdScreen(this._api.createRewardedVideoAd({ adUnitId }));
        return this._video;
    }

    private Show(screen: AdScreen, ad: SDKAdParam, caller: unknown) {
        const isPage = ad.type === AdType.Interstitial;
        /** What fails at the other end does not keep the next ad from being shown. */
        const end = (tell: () => void) => {
            this._isRunning = false;
            if (isPage) screen.destroy();
            try {
                tell();
            } catch (error) {
                LogError(`${AdType[ad.type]} Ad`, error);
            }
        };
        const closed = (isEnded = false) => {
            const isWatched = isPage || isEnded;
            Log.Info(`广告关闭，完整观看:${isWatched}`);
            end(() => ad.Close.call(caller, isWatched));
        };
        const failed = (error: PlatformError) => {
            const { errCode, err_code = errCode, errMsg = String(error) } = error;
            Log.Error(`广告错误 Code:${err_code}, Msg:${errMsg}`);
            end(() => ad.Error.call(caller, errMsg, err_code ?? -1));
        };
        this._isRunning = true;
        screen.show({ opened: () => ad.Open?.call(caller), closed, failed }, true);
    }
}
