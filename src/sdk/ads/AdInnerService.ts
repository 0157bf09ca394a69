/*
 * Keeps loaded ads of one group in a cache, shows the oldest on request and then fills the cache
 * again. `startPreload` sets how many ads are wanted, and searches then walk through the group's
 * places until an ad has loaded, waiting on the engine's clock between tries. A finished showing,
 * an ad that has expired and a search that has given up lead back to the same refill step. That
 * step compares the wanted count, the cache and the number of failed searches, so these three must
 * be up to date before it runs.
 */
import { host } from '../../engine/Engine';
import { SDKCodes } from '../errors/SDKCodes';
import { ABSBusinessError, convert, errMsg } from '../errors/SDKError';
import { AdServiceError } from '../errors/ServiceErrors';
import { ImplType, ServiceType } from '../Kinds';
import { logger } from '../log/Logger';
import { serviceManager } from '../ServiceManager';
import { Tasker } from '../Tasker';
import { AdTime, adStatics } from './AdStatics';
import type { AdConfig, AdLoadResult, iAdManagerService } from './AdTypes';

/** The platforms whose ads a script can manage. */
const platformToImplType: Readonly<Partial<Record<string, ImplType>>> = {
    wechat: ImplType.WeChat,
    douyin: ImplType.Douyin,
};

const MAX_ADS = 2;
/**
 * Counted down to 0 inclusive, so one search makes eleven tries: the first one and ten retries.
 */
const MAX_RETRIES = 10;
const RETRY_INTERVAL = 20_000;
const CHECK_INTERVAL = 60_000;

/** A place for ads whose platform is here. */
interface Place {
    readonly config: AdConfig;
    readonly manager: iAdManagerService;
}

interface CachedAd extends Place {
    readonly ref: string;
    /** When somebody first tried to load it. */
    readonly startTime: number;
}

/** Keeps up to two ads of one group ready, so that no player waits for them. */
export class AdInnerService {
    /**
     * May be empty. Then the number of free places comes out as 0 at most, no search starts, and
     * the modulo by the length is not reached.
     */
    private readonly _places: readonly Place[];
    /** The oldest first. */
    private _cached: readonly CachedAd[] = [];
    /** How many ads are still wanted. */
    private _count = 0;
    /** How often all retries were in vain; each time one ad less is kept. */
    private _countError = 0;
    /**
     * Each new search takes the next number, so two searches begun together start at neighbouring
     * places.
     */
    private _cursor = 0;
    private _isShowing = false;
    /**
     * True while a check is pending on the clock, so that adding a second ad does not start a
     * second chain of checks.
     */
    private _isWatching = false;

    constructor(configs: readonly AdConfig[]) {
        // Read once, here: a platform whose service is registered after this moment gets no place
        // in this group.
        const here = serviceManager.getServiceInstances(ServiceType.AdManagerService);
        this._places = configs.flatMap((config) => {
            const impl = platformToImplType[config.platform];
            if (impl === undefined || !here.includes(impl)) return [];
            return [{ config, manager: serviceManager.getService(ServiceType.AdManagerService, impl) }];
        });
    }

    startPreload(count: number, personalized: boolean) {
        adStatics.logStartPreload(count, personalized);
        this._count = count;
        // Starts again at the first configured place, so the order of the configuration is the
        // order of preference.
        this._cursor = 0;
        this.preloadThirdAd();
    }

    /** Gives the name of the platform whose ad was watched. */
    show(): Tasker<string> {
        return Tasker.empty().hookMap<string>((_, resolve, reject) => {
            // The ad stays in the cache while it is being shown. A second call therefore passes
            // this check and is turned away by the flag below, with the error for a busy group.
            const [ad] = this._cached;
            if (!ad) {
                adStatics.logAdNoCached(this._count);
                throw AdServiceError.notReadyError(because(ad_not_cache, '本地不存在缓存的广告'));
            }
            if (this._isShowing) {
                const cause = because(common_sync_method_error, '调用该接口时，需等上次的结果返回');
                throw AdServiceError.playFailedError(cause);
            }
            const { config, manager, ref } = ad;
            const startTime = AdTime();
            this._isShowing = true;
            adStatics.logAdShowStart(startTime, this._count, config, ref);
            // Every outcome of a showing passes here. The ad leaves the cache either way, but the
            // count falls only after success. With 3 wanted and two cached, a success leaves 2
            // wanted and one cached, so one search starts; after a failure 3 are still wanted.
            const end = (error?: Error) => {
                // Must come before the refill: the same place gives the same reference again, and
                // a later destroy would hit the new ad.
                manager.destroy(ref);
                if (!error) this._count--;
                this._cached = this._cached.filter((one) => one.ref !== ref);
                this._isShowing = false;
                logger.d(`AdInnerService show ${error ? 'failed' : 'success'}, showRef = ${ref}`);
                adStatics.logAdShowResult(startTime, this._count, config, ref, error);
                this.preloadThirdAd();
            };
            const fail = (cause: unknown) => {
                const error = convert(cause);
                end(error);
                reject(error);
            };
            Tasker.from2(() => manager.show(ref)).await({
                onSuccess: () => {
                    end();
                    resolve(config.platform);
                },
                onError: fail,
                // A cancelled showing must end as well, or `_isShowing` would stay true and block
                // the group.
                onCancel: () => fail(AdServiceError.cancelWatchError()),
            });
        });
    }

    /** Fills the places that are free. */
    private preloadThirdAd() {
        const kept = this._cached.length;
        // The smallest of three limits: ads still wanted, room in the cache, and places. With 3
        // wanted, nothing kept and two places it is min(3, 2, 2) = 2. A negative result just skips
        // the loop.
        const free = Math.min(this._count - kept, MAX_ADS - this._countError - kept, this._places.length);
        for (let i = 0; i < free; i++) this.loadThirdAd(this._cursor++, AdTime(), MAX_RETRIES);
    }

    /** Tries one place after the other until an ad has loaded. */
    private loadThirdAd(turn: number, startTime: number, leftRetries: number) {
        // The search has given up. The room in the cache shrinks by one before the refill, so
        // after two such searches it is 0 and no new search begins.
        if (leftRetries < 0) {
            this._countError++;
            this.preloadThirdAd();
            return;
        }
        // Checked anew before each try, because the cache may have filled while this search was
        // waiting.
        if (this._count < this._cached.length) return;
        const { config, manager } = this._places[turn % this._places.length];
        let ref = '';
        const end = (result: AdLoadResult) => {
            adStatics.logAdCache(startTime, config, result);
            // A load that reports success still counts as failed if the manager says that the ad
            // can't be shown.
            if (result.flag && manager.getStatus(ref)) return this.keep({ config, manager, ref, startTime });
            logger.d(`AdInnerService load failed, leftRetries = ${leftRetries}`, result.msg);
            manager.destroy(ref);
            // The next try goes to the next place. `startTime` is passed on unchanged, so the
            // statistics measure from the first try of the search.
            host.clock.After(RETRY_INTERVAL, () => this.loadThirdAd(turn + 1, startTime, leftRetries - 1));
        };
        Tasker.from2(() => {
            ref = manager.createWithType(config.placement, config.type);
            return manager.load(ref);
        }).await({
            onSuccess: end,
            onError: (error) => end({ flag: false, code: -1, msg: errMsg(error) }),
            onCancel() {},
        });
    }

    private keep(ad: CachedAd) {
        // Two searches may have ended at the same place, whose one ad can be shown once.
        this._cached = [...this._cached.filter(({ ref }) => ref !== ad.ref), ad];
        logger.d(`AdInnerService load success, cachedAds.length = ${this._cached.length}`);
        if (!this._isWatching) this.watch();
    }

    /** Looks each minute for ads that have grown too old, as long as there are any. */
    private watch() {
        // With an empty cache the chain of checks ends here, and `keep` starts it again with the
        // next ad.
        this._isWatching = this._cached.length > 0;
        if (this._isWatching) host.clock.After(CHECK_INTERVAL, () => this.expireHandler());
    }

    private expireHandler() {
        // Asked once and remembered, so that the ads reported as expired are exactly those
        // removed.
        const expired = this._cached.filter(({ manager, ref }) => !manager.getStatus(ref));
        for (const { startTime, config } of expired) adStatics.logAdCheckExpired(startTime, config);
        this._cached = this._cached.filter((ad) => !expired.includes(ad));
        if (expired.length) this.preloadThirdAd();
        this.watch();
    }
}

/**
 * Read only when `show` runs, after the whole module has been evaluated, so they may stand below
 * the class.
 */
const { ad_not_cache } = SDKCodes.sub.ad;
const { common_sync_method_error } = SDKCodes.sub.common;

function because(code: number, message: string) {
    return new ABSBusinessError(code, message);
}
