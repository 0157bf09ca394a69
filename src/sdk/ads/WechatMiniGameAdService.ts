import { AdMiniGameServiceError } from '../errors/ServiceErrors';
import { errstatis } from '../log/Statistics';
import { type SDKVoid, Tasker } from '../Tasker';
import { uuid } from '../utils/RandomIds';
import { wechatUtils } from '../utils/WeChatVersion';
import { type CustomAd, outside, type PlatformError, type WeChat } from '../Vendors';

/** A card with an ad, at a place on the screen in the platform's units. */
export interface CustomAdConfig {
    readonly adUnitId: string;
    readonly adLeft: number;
    readonly adTop: number;
    /** Seconds until it shows another one. */
    readonly adIntervals?: number;
}

/** WeChat refreshes no faster. */
const MIN_INTERVALS = 30;
type CreateCustomAd = NonNullable<WeChat['createCustomAd']>;
const { adParamError, adPlaybackFailed, adLoadFailed, adUnknownError } = AdMiniGameServiceError;

export class WechatMiniGameAdService {
    /** Null where the platform has taken the ad away. */
    private readonly _ads = new Map<string, CustomAd | null>();

    /** Gives the reference of the new ad. */
    create({ adUnitId, adLeft: left, adTop: top, adIntervals }: CustomAdConfig): Tasker<string> {
        return Tasker.empty()
            .hookMap<string>((_, resolve, reject) => {
                if (!adUnitId.trim()) throw refuse('101', `Invalid "adUnitId" config: "${adUnitId}"`);
                const ad = createCustomAd({
                    adUnitId,
                    ...(adIntervals === undefined ? {} : { adIntervals: Math.max(MIN_INTERVALS, adIntervals) }),
                    style: { left, top },
                });
                const ref = uuid();
                let isNew = true;
                ad.onLoad(() => {
                    // It loads again with each refresh.
                    if (isNew) this._ads.set(ref, ad);
                    isNew = false;
                    resolve(ref);
                });
                ad.onError(({ errCode = '999', errMsg = '' }) => {
                    if (this._ads.has(ref)) this._ads.set(ref, null);
                    isNew = false;
                    ad.destroy();
                    reject(refuse(String(errCode), errMsg));
                });
            })
            .whenError(Report);
    }

    show(ref: string): Tasker<SDKVoid> {
        return Tasker.empty()
            .hookMap<SDKVoid>((nothing, resolve, reject) => {
                const ad = this._ads.get(ref);
                if (ad === undefined) throw adParamError();
                if (ad === null) throw adPlaybackFailed();
                if (ad.isShow()) return resolve(nothing);
                ad.show().then(
                    () => resolve(nothing),
                    ({ errMsg }: PlatformError) => reject(adPlaybackFailed({ subMessage: errMsg })),
                );
            })
            .whenError(Report);
    }

    /** Gives whether it is hidden now. */
    hide(ref: string): Tasker<boolean> {
        return Tasker.empty().hookMap<boolean>((_, resolve) => {
            const ad = this._ads.get(ref);
            if (!ad) return resolve(false);
            ad.hide().then(
                () => resolve(true),
                () => resolve(false),
            );
        });
    }

    destroy(ref: string) {
        this._ads.get(ref)?.destroy();
        this._ads.delete(ref);
    }
}

function refuse(subCode: string, subMessage: string) {
    return adLoadFailed({ subCode, subMessage });
}

/** WeChat has them since that version. */
function createCustomAd(place: Parameters<CreateCustomAd>[0]) {
    const create: CreateCustomAd | undefined = outside.wx?.createCustomAd;
    const version = wechatUtils.getSDKVersion();
    if (create && wechatUtils.checkSDKVersion('2.11.1')) return create(place);
    const detail = create ? `wx.getSystemInfoSync().SDKVersion = ${version}` : 'wx.createCustomAd = undefined';
    const subMessage = `Invalid environment: "${detail}", SDKVersion = ${version}`;
    throw refuse('998', subMessage);
}

function Report(error: unknown) {
    return errstatis.dump(error instanceof AdMiniGameServiceError ? error : adUnknownError({ e: error }));
}
