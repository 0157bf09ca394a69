import { beforeEach, expect, test, vi } from 'vitest';
import { MiniGamePlatform } from '../../../tests/outside/MiniGamePlatform';
import { ForgetSingletons } from '../../core/Singleton';
import { StartEngine } from '../../engine/Engine';
import { HeadlessHost } from '../../engine/headless/HeadlessHost';
import type { PlatformError } from '../../sdk/Vendors';
import { AnySDK } from '../AnySDK';
import { AdType } from '../ISDKAd';
import { ENetworkType } from '../ISDKDevice';
import { SDKAuthorizeState } from '../SDK';

let host: HeadlessHost;
let platform: MiniGamePlatform;

beforeEach(() => {
    ForgetSingletons();
    host = new HeadlessHost();
    StartEngine(host);
    platform = new MiniGamePlatform();
});

async function Open(name: string) {
    Object.assign(host.system, { name });
    vi.stubGlobal(name === 'wechat' ? 'wx' : 'tt', platform.Api);
    await new Promise<void>((loaded) => AnySDK.Instance.LoadAsync().On(() => loaded()));
    return AnySDK.Instance;
}

test.each([
    ['wechat', 'scope.writePhotosAlbum'],
    ['bytedance', 'scope.album'],
])('on %s the album is asked for once; then only the settings help', async (name, scope) => {
    const { SDKAuthorize, SDKAlbum } = await Open(name);
    const Ask = () => SDKAuthorize.AuthorizeWritePhotosAlbum().Result;
    platform.agrees = false;
    expect([Ask(), Ask()]).toEqual([SDKAuthorizeState.Reject, SDKAuthorizeState.Fail]);
    platform.granted[scope] = true;
    expect(Ask()).toBe(SDKAuthorizeState.Success);
    const Save = (Path?: string) => SDKAlbum.SaveImage({ Width: 2, Height: 2, Path }, 5).Result;
    expect([Save('tmp/1.png'), Save()]).toEqual([
        { Success: true, state: 5 },
        { Success: false, state: 5 },
    ]);
});

test.each(['wechat', 'bytedance'])('on %s the game knows the network, and what notches hide', async (name) => {
    const { SDKDevice } = await Open(name);
    const networks = ['unknown', 'none', 'wifi', '5g'].map((network) => {
        platform.network = network;
        return SDKDevice.GetNetworkType().Result;
    });
    expect(networks).toEqual([ENetworkType.UNKNOWN, ENetworkType.NONE, ENetworkType.WIFI, ENetworkType.OTHER]);
    const safeArea = { left: 40, right: 20, top: 0, bottom: 10, width: 740, height: 350 };
    expect(SDKDevice.GetWindowInfo()).toMatchObject({ screenWidth: 800, statusBarHeight: 0, safeArea });
});

test.each([
    ['2.0.3', false],
    ['1.9.9', false],
    ['2.0.4', true],
    ['2.0.4.0', true],
    ['2.1', true],
])('WeChat %s has ads: %s', async (version, has) => {
    platform.version = version;
    const { SDKAd } = await Open('wechat');
    const told: unknown[] = [];
    SDKAd.ShowGroup({
        type: AdType.Rewarded,
        adUnitId: 'one',
        Close() {},
        Error: (_why, code) => told.push(code),
    });
    expect(told).toEqual(has ? [] : [-1]);
});

test('an ad that is over does not end the next one', async () => {
    const { SDKAd } = await Open('bytedance');
    const pages: (() => void)[] = [];
    const make = platform.Api.createInterstitialAd;
    platform.Api.createInterstitialAd = (place) => ({ ...make(place), onClose: (listener) => pages.push(listener) });
    const ended: string[] = [];
    const Show = (name: string, type: AdType) =>
        SDKAd.ShowGroup({ type, adUnitId: name, Close: () => ended.push(name), Error() {} });
    Show('page', AdType.Interstitial);
    pages[0]();
    Show('video', AdType.Rewarded);
    pages[0]();
    expect(ended).toEqual(['page']);
});

test.each([
    ['comes with the second try', true, ['watched']],
    ['never comes', false, ['dark']],
])('an ad that reports an error and %s', async (_, comes, expected) => {
    const { SDKAd } = await Open('bytedance');
    let fail = (_error: PlatformError) => {};
    let close = (_how: { isEnded: boolean }) => {};
    let tries = 0;
    platform.Api.createRewardedVideoAd = () => ({
        load: async () => {},
        show: () => {
            fail({ errMsg: 'dark' });
            if (!comes) return new Promise(() => {});
            return tries++ ? Promise.resolve() : Promise.reject({ errMsg: 'dark' });
        },
        destroy() {},
        onClose: (listener) => {
            close = listener;
        },
        onError: (listener) => {
            fail = listener;
        },
    });
    const told: string[] = [];
    SDKAd.ShowGroup({
        type: AdType.Rewarded,
        adUnitId: 'one',
        Close: (isWatched) => told.push(isWatched ? 'watched' : 'left'),
        Error: (why) => told.push(why),
    });
    await new Promise((done) => setImmediate(done));
    host.clock.Step(9000);
    close({ isEnded: true });
    expect(told).toEqual(expected);
});

test('the keyboard of WeChat gives one answer, and rests before it comes again', async () => {
    const { SDKDevice } = await Open('wechat');
    const Type = () => SDKDevice.ShowKeyboard({ DefaultValue: 'name' });
    const [first, second] = [Type(), Type()];
    expect(second.Error).toBeDefined();
    platform.Emit('confirm', { value: 'Ann' });
    expect(first).toMatchObject({ Result: 'Ann', Error: undefined });
    expect(Type().Error).toBeDefined();
    host.clock.Step(201);
    const third = Type();
    platform.Emit('touch');
    expect(third.Error).toBeDefined();
    expect(platform.keyboards).toHaveLength(2);
});
