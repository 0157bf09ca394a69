import { Log, LogError } from '../../core/Log';
import type { PlatformAd, PlatformError } from '../../sdk/Vendors';
import { AdType, type ISDKAd, type SDKAdParam } from '../ISDKAd';
import type { MiniGameApi } from './MiniGameApi';

interface Request {
    readonly ad: SDKAdParam;
    readonly caller: unknown;
    readonly object: PlatformAd;
}

/** The platform's own ads, one at a time. Each request ends once: with `Close`, or with `Error` when nothing is shown. */
export class MiniGameAd implements ISDKAd {
    private _running?: Request;
    /** The platform has one for the whole run, whatever is shown in it. */
    private _video?: PlatformAd;

    /** `refuse` tells why the platform has no ads of a kind. */
    constructor(
        private readonly _api: MiniGameApi,
        private readonly _refuse: (type: AdType) => string | undefined,
    ) {}

    /** The platform fetches them by itself. */
    PreloadGroup() {}

    ShowGroup(ad: SDKAdParam, caller?: unknown) {
        const refusal = this._refuse(ad.type);
        if (this._running) {
            Log.Info('广告正在运行中...');
            ad.Close.call(caller, false);
        } else if (refusal) ad.Error.call(caller, refusal, -1);
        else this.Show({ ad, caller, object: this.Take(ad) });
    }

    private Take({ type, adUnitId }: SDKAdParam) {
        if (!adUnitId) throw new Error(`This build has no place for ads of the kind ${AdType[type]}`);
        if (type === AdType.Interstitial) return this.Listen(this._api.createInterstitialAd({ adUnitId }));
        this._video ??= this.Listen(this._api.createRewardedVideoAd({ adUnitId }));
        return this._video;
    }

    private Listen(object: PlatformAd) {
        object.onError((error) => this.Fail(object, error));
        object.onClose((how) =>
            this.End(object, ({ ad, caller }) => {
                const isWatched = ad.type === AdType.Interstitial || how?.isEnded === true;
                Log.Info(`广告关闭，完整观看:${isWatched}`);
                ad.Close.call(caller, isWatched);
            }),
        );
        return object;
    }

    private Show(request: Request) {
        const { ad, caller, object } = request;
        this._running = request;
        /** It may have ended meanwhile: then nothing must appear any more. */
        const again = () => (this._running === request ? object.show() : undefined);
        object
            .show()
            .catch(() => object.load().then(again, again))
            .then(
                () => {
                    if (this._running === request) ad.Open?.call(caller);
                },
                (error) => this.Fail(object, error),
            );
    }

    private Fail(object: PlatformAd, error: PlatformError) {
        const { errCode, err_code = errCode, errMsg = String(error) } = error;
        this.End(object, ({ ad, caller }) => {
            Log.Error(`广告错误 Code:${err_code}, Msg:${errMsg}`);
            ad.Error.call(caller, errMsg, err_code ?? -1);
        });
    }

    /** What fails at the other end does not keep the next ad from being shown. */
    private End(object: PlatformAd, tell: (request: Request) => void) {
        const request = this._running;
        if (request?.object !== object) return;
        this._running = undefined;
        if (object !== this._video) object.destroy();
        try {
            tell(request);
        } catch (error) {
            LogError(`${AdType[request.ad.type]} Ad`, error);
        }
    }
}
