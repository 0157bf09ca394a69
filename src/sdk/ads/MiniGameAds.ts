import { AdServiceError } from '../errors/ServiceErrors';
import { logger } from '../log/Logger';
import { SDKVoid, Tasker } from '../Tasker';
import { wechatUtils } from '../utils/WeChatVersion';
import { outside, type PlatformAd, type PlatformError } from '../Vendors';
import type { AdLoadResult, iAdManagerService } from './AdTypes';

interface Ad {
    readonly object: PlatformAd;
    readonly isInterstitial: boolean;
    /** From the wish to show it until it has been closed. */
    isOpen: boolean;
    /** Hears that the ad is gone, and whether it was watched to its end if the platform says so. */
    closed?: (isEnded?: boolean) => void;
    /** Hears what goes wrong once it can be seen. */
    broken?: (error: PlatformError) => void;
}

/** Video ads and full-page ads of a mini-game platform. */
abstract class AbsMiniGameAds implements iAdManagerService {
    protected readonly ads = new Map<string, Ad>();
    protected abstract readonly name: string;
    /** Whether a video counts when the platform doesn't say that it was watched. */
    protected abstract readonly countsUnsaid: boolean;
    /** Whether a full-page ad counts when it has been closed, or as soon as it is seen. */
    protected abstract readonly countsWhenClosed: boolean;

    createWithType(adUnitId: string, type: string) {
        const ref = `${adUnitId}_${type}`;
        if (this.ads.has(ref)) return ref;
        const platform = outside.wx ?? outside.tt;
        if (!platform) throw AdServiceError.paramError(new Error(`${this.name} is not here`));
        const isInterstitial = type.toLowerCase() === 'interstitial';
        const object = isInterstitial
            ? platform.createInterstitialAd({ adUnitId })
            : platform.createRewardedVideoAd({ adUnitId, ...this.videoOptions() });
        const ad: Ad = { object, isInterstitial, isOpen: false };
        object.onClose((how) => {
            ad.isOpen = false;
            ad.closed?.(how?.isEnded);
        });
        object.onError((error) => {
            logger.d(`${this.name} onError err: `, error);
            ad.broken?.(error);
        });
        this.ads.set(ref, ad);
        return ref;
    }

    load(ref: string): Tasker<AdLoadResult> {
        return this.find(ref).hookMap<AdLoadResult>(({ object }, resolve) => {
            object.load().then(
                () => resolve({ flag: true, code: 0, msg: 'success' }),
                ({ errCode, err_code = errCode, errMsg = '' }: PlatformError) =>
                    resolve({ flag: false, code: Number(err_code), msg: errMsg }),
            );
        });
    }

    /** The platforms do not tell when an ad has grown too old. */
    getStatus() {
        return true;
    }

    show(ref: string): Tasker<SDKVoid> {
        return this.find(ref).hookMap<SDKVoid>((ad, resolve, reject) => {
            const { object, isInterstitial } = ad;
            const watched = () => resolve(SDKVoid.INSTANCE);
            const fail = (error: PlatformError) => {
                logger.d(`${this.name} show error: `, error);
                ad.isOpen = false;
                reject(AdServiceError.playFailedError(error));
            };
            ad.isOpen = true;
            ad.closed = (isEnded = this.countsUnsaid) => {
                if (isInterstitial || isEnded) watched();
                else reject(AdServiceError.cancelWatchError(new Error('cancel')));
            };
            const seen = isInterstitial
                ? object.show()
                : object.show().catch(() => object.load().then(() => object.show()));
            seen.then(() => {
                ad.broken = fail;
                if (isInterstitial && !this.countsWhenClosed) watched();
            }, fail);
        });
    }

    /** The platform's object stays for the next time. */
    destroy(ref: string) {
        const ad = this.ads.get(ref);
        if (ad) Object.assign(ad, { closed: undefined, broken: undefined });
    }

    protected videoOptions(): { readonly multiton?: true } {
        return {};
    }

    private find(ref: string): Tasker<Ad> {
        return Tasker.just2(() => {
            const ad = this.ads.get(ref);
            if (ad) return ad;
            throw AdServiceError.paramError(new Error(`no ad "${ref}"`));
        });
    }
}

export class WechatAdService extends AbsMiniGameAds {
    protected readonly name = 'wechat';
    protected readonly countsUnsaid = true;
    protected readonly countsWhenClosed = true;

    /** Several videos at once are possible since that version. */
    protected override videoOptions() {
        return wechatUtils.checkSDKVersion('2.8.0') ? { multiton: true as const } : {};
    }
}

export class DouyinAdService extends AbsMiniGameAds {
    protected readonly name = 'bytedance';
    protected readonly countsUnsaid = false;
    protected readonly countsWhenClosed = false;

    /** A full-page ad serves once. It counts while the player still sees it, and may not vanish before their eyes. */
    override destroy(ref: string) {
        super.destroy(ref);
        const ad = this.ads.get(ref);
        if (!ad?.isInterstitial) return;
        this.ads.delete(ref);
        if (ad.isOpen) ad.closed = () => ad.object.destroy();
        else ad.object.destroy();
    }
}
