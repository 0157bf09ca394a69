/*
 * Manages the video and full-page ads of WeChat and ByteDance behind one interface. An ad is
 * created once per reference and wrapped in an `AdScreen`; loading and showing look it up by that
 * reference and turn the platform's callbacks into a result. The shared base class does the work,
 * and the subclasses decide what counts as watched, with which options videos are created, and
 * whether an ad is thrown away after use.
 */
import { AdServiceError } from '../errors/ServiceErrors';
import { SDKVoid, Tasker } from '../Tasker';
import { wechatUtils } from '../utils/WeChatVersion';
import { outside, type PlatformError } from '../Vendors';
import { AdScreen } from './AdScreen';
import type { AdLoadResult, iAdManagerService } from './AdTypes';

interface Ad {
    readonly screen: AdScreen;
    readonly isInterstitial: boolean;
}

/** Video ads and full-page ads of a mini-game platform. */
abstract class AbsMiniGameAds implements iAdManagerService {
    /**
     * By reference. An entry stays until a subclass removes it, so a place normally keeps one
     * platform object for many showings.
     */
    protected readonly ads = new Map<string, Ad>();
    protected abstract readonly name: string;
    /** Whether a video counts when the platform doesn't say that it was watched. */
    protected abstract readonly countsUnsaid: boolean;
    /** Whether a full-page ad counts when it has been closed, or as soon as it is seen. */
    protected abstract readonly countsWhenClosed: boolean;

    createWithType(adUnitId: string, type: string) {
        // Placement `a` with type `Reward` gives `a_Reward`, so one id may serve both types
        // without a clash.
        const ref = `${adUnitId}_${type}`;
        if (this.ads.has(ref)) return ref;
        const platform = outside.wx ?? outside.tt;
        if (!platform) throw AdServiceError.paramError(new Error(`${this.name} is not here`));
        // Upper and lower case don't matter, and whatever is not `interstitial` becomes a video.
        const isInterstitial = type.toLowerCase() === 'interstitial';
        const object = isInterstitial
            ? platform.createInterstitialAd({ adUnitId })
            : platform.createRewardedVideoAd({ adUnitId, ...this.videoOptions() });
        this.ads.set(ref, { screen: new AdScreen(object), isInterstitial });
        return ref;
    }

    load(ref: string): Tasker<AdLoadResult> {
        // A refused load is a result with `flag` false, not an error, so the caller gets the
        // platform's code and message. The code is taken from `err_code` if present, otherwise
        // from `errCode`.
        return this.find(ref).hookMap<AdLoadResult>(({ screen }, resolve) => {
            screen.load().then(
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
        return this.find(ref).hookMap<SDKVoid>(({ screen, isInterstitial }, resolve, reject) => {
            const watched = () => resolve(SDKVoid.INSTANCE);
            const listener = {
                // Where seeing is enough, a full-page ad succeeds here while it is still on the
                // screen. Videos have to wait for the close.
                opened: () => {
                    if (isInterstitial && !this.countsWhenClosed) watched();
                },
                // The default applies only when the platform leaves `isEnded` out; an explicit
                // `false` still means that a video was left early. A full-page ad counts in either
                // case.
                closed: (isEnded = this.countsUnsaid) => {
                    if (isInterstitial || isEnded) watched();
                    else reject(AdServiceError.cancelWatchError(new Error('cancel')));
                },
                failed: (error: PlatformError) => reject(AdServiceError.playFailedError(error)),
            };
            // Only videos get a second try with a load in between; a full-page ad fails with its
            // first error.
            screen.show(listener, !isInterstitial);
        });
    }

    /** The platform's object stays for the next time. */
    destroy(_ref: string) {}

    protected videoOptions(): { readonly multiton?: true } {
        return {};
    }

    private find(ref: string): Tasker<Ad> {
        // The lookup runs inside the Tasker, so an unknown reference is met when the task runs.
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

    /** A full-page ad serves once. */
    override destroy(ref: string) {
        // The entry goes first, so the next `createWithType` makes a new object for this place.
        // The screen may wait for the player to close the old one. Videos stay, and an unknown
        // reference is ignored.
        const ad = this.ads.get(ref);
        if (!ad?.isInterstitial) return;
        this.ads.delete(ref);
        ad.screen.destroy();
    }
}
