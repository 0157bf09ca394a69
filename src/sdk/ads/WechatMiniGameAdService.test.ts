/*
 * Tests the service for WeChat's custom ad cards against a faked `wx`. The fake card either loads
 * or reports an error shortly after its creation, and the tests compare the codes that reach the
 * caller. The second test follows one card through showing, hiding, a late error and its
 * destruction.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Outcome } from '../../../tests/Outcome';
import { StartEngine } from '../../engine/Engine';
import { HeadlessHost } from '../../engine/headless/HeadlessHost';
import type { CustomAd, PlatformError } from '../Vendors';
import { WechatMiniGameAdService } from './WechatMiniGameAdService';

/** A card that loads, unless it has an error to tell. */
class FakeCard implements CustomAd {
    /**
     * The service makes the card itself, so this is how a test gets hold of it.
     */
    static last: FakeCard;
    shown = false;
    destroyed = false;
    fail: (error: PlatformError) => void = () => undefined;
    onLoad: CustomAd['onLoad'];

    constructor(
        readonly place: object,
        error?: PlatformError,
    ) {
        FakeCard.last = this;
        // Answers only after the current code has finished, and looks up `fail` at that moment, so
        // a listener registered after the constructor still hears the error.
        this.onLoad = (loaded) => void setImmediate(() => (error ? this.fail(error) : loaded()));
    }

    isShow() {
        return this.shown;
    }

    async show() {
        // Makes a repeated show on the platform fail, which matters for the test that shows the
        // same card twice.
        if (this.shown) throw { errMsg: 'twice' };
        this.shown = true;
    }

    async hide() {
        this.shown = false;
    }

    destroy() {
        this.destroyed = true;
    }

    onError(listener: FakeCard['fail']) {
        this.fail = listener;
    }
}

/**
 * Leaving out `error` gives a card that loads.
 */
const wechat = (SDKVersion: string, error?: PlatformError) => ({
    getSystemInfoSync: () => ({ SDKVersion }),
    createCustomAd: (place: object) => new FakeCard(place, error),
});
const at = { adLeft: 3, adTop: 4 };

beforeEach(() => StartEngine(new HeadlessHost()));
afterEach(() => vi.unstubAllGlobals());

// The sub-code tells the causes apart: 101 for a blank id, 998 where cards are not supported, the
// platform's own code if it gives one, and 999 if it doesn't. Version 2.11.0 is still refused,
// while the test below passes with 2.11.1.
test.each([
    ['without an id', '   ', wechat('3.0.0'), '101', 'Invalid "adUnitId" config: "   "'],
    ['on a WeChat that is too old', 'a', wechat('2.11.0'), '998', '2.11.0'],
    ['on a platform without cards', 'a', { getSystemInfoSync: wechat('3.0.0').getSystemInfoSync }, '998', 'undefined'],
    ['that the platform refuses', 'a', wechat('3.0.0', { errCode: 1005, errMsg: 'no' }), '1005', 'no'],
    ['that fails without a code', 'a', wechat('3.0.0', { errMsg: 'no' }), '999', 'no'],
])('a card %s is an error', async (_, adUnitId, wx, subCode, subMessage) => {
    vi.stubGlobal('wx', wx);
    const made = Outcome(new WechatMiniGameAdService().create({ adUnitId, ...at }));
    const expected = { code: '903006', subCode, subMessage: expect.stringContaining(subMessage) };
    await expect(made).rejects.toMatchObject(expected);
});

test('a card is shown, hidden, and gone when the platform takes it away', async () => {
    vi.stubGlobal('wx', wechat('2.11.1'));
    const service = new WechatMiniGameAdService();
    const ref = await Outcome(service.create({ adUnitId: 'a', adIntervals: 10, ...at }));
    // The interval of 10 is raised to 30, and the position moves into `style`.
    expect(FakeCard.last.place).toEqual({ adUnitId: 'a', adIntervals: 30, style: { left: 3, top: 4 } });
    await Outcome(service.show(ref));
    // The card is visible already, and showing it again must still succeed.
    await Outcome(service.show(ref));
    // Hiding a reference that nobody knows gives `false` instead of an error.
    expect([await Outcome(service.hide(ref)), await Outcome(service.hide('other'))]).toEqual([true, false]);
    // An error after the load takes the card away, but its reference stays known: showing it fails
    // with 903004. Only after `destroy` is the reference itself unknown, which gives 903001.
    FakeCard.last.fail({ errCode: 1 });
    expect([FakeCard.last.destroyed, await Outcome(service.hide(ref))]).toEqual([true, false]);
    await expect(Outcome(service.show(ref))).rejects.toMatchObject({ code: '903004' });
    service.destroy(ref);
    await expect(Outcome(service.show(ref))).rejects.toMatchObject({ code: '903001' });
});
