/*
 * Tests ads by groups from the service down to a faked `wx` platform, with a headless clock and a
 * log service that collects records. Before each test the services are set up anew from a
 * configuration, and the fakes register in `made` in the order of their creation. A test then
 * preloads, lets promises settle, and plays the platform by calling `close` or `fail` on a fake.
 * Results are read from the outcome, the counters of the fakes and the collected records.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Outcome } from '../../../tests/Outcome';
import { StartEngine } from '../../engine/Engine';
import { HeadlessHost } from '../../engine/headless/HeadlessHost';
import { ImplType, ServiceType } from '../Kinds';
import { AKLogger } from '../log/AKLogger';
import { exploreServices } from '../NativeLaunch';
import { serviceManager } from '../ServiceManager';
import type { PlatformAd, PlatformError } from '../Vendors';

/** An ad of a platform on which a test says what happens. */
class FakeAd implements PlatformAd {
    /**
     * Replaced by the listener that the code under test registers; calling it plays the platform's
     * event.
     */
    close: (how?: { isEnded: boolean }) => void = () => undefined;
    fail: (error: PlatformError) => void = () => undefined;
    loads = 0;
    shows = 0;
    destroyed = false;
    constructor(
        readonly place: object,
        private readonly _fails: Set<string>,
    ) {}

    async load() {
        this.loads++;
        if (this._fails.has('load')) throw { errCode: 1004, errMsg: 'none' } satisfies PlatformError;
    }

    async show() {
        this.shows++;
        // `first show` fails only once per ad, so a second try succeeds, while `show` fails each
        // time.
        if (this._fails.has('show') || (this.shows === 1 && this._fails.has('first show'))) throw new Error('dark');
    }

    destroy() {
        this.destroyed = true;
    }

    onClose(listener: FakeAd['close']) {
        this.close = listener;
    }

    onError(listener: FakeAd['fail']) {
        this.fail = listener;
    }
}

let host: HeadlessHost;
let made: FakeAd[];
let fails: Set<string>;
const told: [step: string, extra: Readonly<Record<string, unknown>>][] = [];
// Done once for all tests; `told` is the same array throughout and is emptied in place before each
// test.
AKLogger.replaceLogService({ event: (_, step, extra) => told.push([step, extra]), doMonitor: () => undefined });

beforeEach(() => {
    host = new HeadlessHost();
    StartEngine(host);
    made = [];
    fails = new Set();
    told.length = 0;
    const create = (place: object) => {
        const ad = new FakeAd(place, fails);
        made.push(ad);
        return ad;
    };
    // Above 2.8.0, so the video ads are created with `multiton`.
    const getSystemInfoSync = () => ({ SDKVersion: '3.0.0' });
    vi.stubGlobal('wx', { createRewardedVideoAd: create, createInterstitialAd: create, getSystemInfoSync });
    const at = (group: string, placement: string, platform = 'wechat', type = 'Reward') => ({
        group,
        placement,
        platform,
        type,
    });
    // `google` is not among the platforms a script can manage, so `Group1` is left with `a` and
    // the shared `b`.
    const placement = [
        at('Group1', 'elsewhere', 'google'),
        at('Group1', 'a'),
        at('Group2', 'c', 'wechat', 'interstitial'),
        at('Group3', 'd', 'douyin'),
        at('Group4', 'e', 'douyin', 'interstitial'),
        at('SharedGroup', 'b'),
    ];
    const config = {
        modules: { builtin: { placement }, module_ad_x_wechat: {}, module_ad_x_douyin: {} },
        service: {
            builtin: ['iAdService', 'iAdMiniGameService'],
            module_ad_x_wechat: ['iAdManagerService'],
            module_ad_x_douyin: ['iAdManagerService'],
        },
    };
    exploreServices(JSON.stringify(config));
});
afterEach(() => vi.unstubAllGlobals());

const ads = () => serviceManager.getService(ServiceType.AdService, ImplType.Default);
/**
 * `setImmediate` fires after the waiting promise callbacks have run, so chains of resolved
 * promises are through by then.
 */
const settle = () => new Promise((done) => setImmediate(done));
const steps = (name: string) => told.filter(([step]) => step === name).length;

test('a group keeps two ads ready, shows one at a time and fills up again', async () => {
    // Nothing has been preloaded yet, so the cache is empty.
    await expect(Outcome(ads().showGroup('Group1'))).rejects.toMatchObject({ code: '903002', subCode: '12001' });
    ads().preloadGroup(3, true, 'Group1');
    await settle();
    expect(made.map(({ place }) => place)).toEqual([
        { adUnitId: 'a', multiton: true },
        { adUnitId: 'b', multiton: true },
    ]);
    // Both begin before the first can end, so the second meets a group that is busy.
    const [first, second] = [ads().showGroup('Group1'), ads().showGroup('Group1')].map(Outcome);
    await expect(second).rejects.toMatchObject({ code: '903004', subCode: '19901' });
    made[0].close({ isEnded: true });
    expect(await first).toBe('wechat');
    await settle();
    // The refill is the third search, and 2 % 2 = 0 leads back to `a`. The same object is loaded
    // again, as WeChat's ads are not destroyed.
    expect(made.map(({ loads }) => loads)).toEqual([2, 1]);
    // The last record but one, because the refill reports its own load after the showing.
    expect(told.at(-2)).toEqual(['ad_show_result', expect.objectContaining({ count: 2, ref: 'a_Reward', error: '' })]);
});

test.each<[string, `Group${1 | 2 | 3 | 4}`, { isEnded: boolean } | undefined, string, string]>([
    ['a video seen to its end', 'Group1', { isEnded: true }, '', 'wechat'],
    ['a video left early', 'Group1', { isEnded: false }, '', '903005'],
    ['a video of which WeChat says nothing', 'Group1', undefined, '', 'wechat'],
    ['a video of which ByteDance says nothing', 'Group3', undefined, '', '903005'],
    ['a video that must be loaded again', 'Group1', { isEnded: true }, 'first show', 'wechat'],
    ['a video that cannot be seen', 'Group1', undefined, 'show', '903004'],
    ['a full page that has been closed', 'Group2', undefined, '', 'wechat'],
    ['a full page that cannot be seen', 'Group2', undefined, 'first show', '903004'],
])('%s', async (_, group, how, failure, expected) => {
    ads().preloadGroup(1, false, group);
    await settle();
    // Set only after the preload, so the ad is ready and the failure strikes during the showing.
    if (failure) fails.add(failure);
    const outcome = Outcome(ads().showGroup(group)).catch(({ code }) => code);
    await settle();
    // Where the showing has failed already, nobody listens any more and the close has no effect.
    made[0].close(how);
    expect(await outcome).toBe(expected);
    // A failed one leaves a wish for another.
    await settle();
    // After a success the count is 0 and nothing more is loaded. After a failure it is still 1,
    // which brings a second load.
    expect(steps('ad_cache')).toBe(expected === 'wechat' ? 1 : 2);
});

test('on ByteDance a full page counts as soon as it is seen, and is gone when it has been closed', async () => {
    ads().preloadGroup(2, false, 'Group4');
    await settle();
    expect(await Outcome(ads().showGroup('Group4'))).toBe('douyin');
    // The manager has let go of the ad already, but its screen puts off the destruction until the
    // player closes it.
    expect(made[0].destroyed).toBe(false);
    made[0].close();
    expect(made[0].destroyed).toBe(true);
});

test('an ad that breaks off does not keep the next one from being shown', async () => {
    ads().preloadGroup(1, false, 'Group2');
    await settle();
    const outcome = Outcome(ads().showGroup('Group2'));
    await settle();
    // The ad has been seen by now, so the error ends the showing at once, without the five seconds
    // of patience.
    made[0].fail({ errCode: 1003, errMsg: 'broken' });
    await expect(outcome).rejects.toMatchObject({ code: '903004' });
    await settle();
    const next = Outcome(ads().showGroup('Group2'));
    await settle();
    // The refill went on to the next place, the shared video `b`. On WeChat a close without
    // details counts as watched.
    made[1].close();
    expect(await next).toBe('wechat');
});

test('an ad that has grown too old makes room for a fresh one', async () => {
    ads().preloadGroup(1, false, 'Group2');
    await settle();
    const manager = serviceManager.getService(ServiceType.AdManagerService, ImplType.WeChat);
    // Replaced after the load, whose own check has passed, so the single `false` goes to the check
    // one minute later.
    vi.spyOn(manager, 'getStatus').mockReturnValueOnce(false);
    host.clock.Step(60_000);
    await settle();
    expect([steps('ad_check_expired'), made.map(({ loads }) => loads)]).toEqual([1, [1, 1]]);
});

test('a place without ads is tried eleven times, twice over, and then left alone', async () => {
    fails.add('load');
    ads().preloadGroup(1, false, 'Group2');
    // Ninety steps of 20 seconds, far more than the 22 tries need, so a further try would show up
    // in the count.
    for (let minute = 0; minute < 30; minute++) {
        for (let i = 0; i < 3; i++) {
            await settle();
            host.clock.Step(20_000);
        }
    }
    // Two searches of eleven tries: the first failure leaves room for one ad, the second for none.
    expect(steps('ad_cache')).toBe(22);
    expect(told.at(-1)?.[1]).toMatchObject({ isSuccess: false, errCode: 1004, errMsg: 'none' });
});
