import { beforeEach, expect, test, vi } from 'vitest';
import { EventDefine } from '../../core/events/EventDefine';
import { EventSingle } from '../../core/events/EventSingle';
import { ForgetSingletons } from '../../core/Singleton';
import { StartEngine } from '../../engine/Engine';
import { HeadlessHost } from '../../engine/headless/HeadlessHost';
import { AnySDK } from '../AnySDK';
import { AdType } from '../ISDKAd';

let host: HeadlessHost;

beforeEach(() => {
    ForgetSingletons();
    host = new HeadlessHost();
    StartEngine(host);
});

test('signing in takes between half a second and a second, and says who it is', () => {
    const heard = vi.fn();
    const { SDKChannel } = AnySDK.Instance;
    EventSingle.Instance.On(EventDefine.SDK_LOGIN_RESULT, null, heard);
    for (let seed = 0; seed < 20; seed++) {
        host.clock.Seed(seed);
        SDKChannel.Login({ force: true });
        host.clock.Step(499);
        expect(heard).toHaveBeenCalledTimes(seed);
        host.clock.Step(501);
        expect(heard).toHaveBeenCalledTimes(seed + 1);
    }
    expect(SDKChannel.HasLogin).toBe(true);
    expect(heard).toHaveBeenCalledWith(true, { SessionToken: '', UserData: { uid: 'testBrowserUID' } });
});

test('an ad counts as watched before the call returns', () => {
    const caller = { watched: false };
    AnySDK.Instance.SDKAd.ShowGroup(
        {
            type: AdType.Rewarded,
            Close(this: typeof caller, watched: boolean) {
                this.watched = watched;
            },
            Error() {},
        },
        caller,
    );
    expect(caller.watched).toBe(true);
});

test('pictures are saved, each in its own size', () => {
    const { SDKAlbum } = AnySDK.Instance;
    const Data = Uint8ClampedArray.of(1, 2, 3, 4, 5, 6, 7, 8);
    expect(SDKAlbum.SaveImage({ Width: 1, Height: 2, Data }, 7).Result).toEqual({ Success: true, state: 7 });
    SDKAlbum.SaveImage({ Width: 2, Height: 1, Data });
    expect(host.system.pictures.map(({ width, height, pixels }) => [width, height, pixels])).toEqual([
        [1, 2, Data],
        [2, 1, Data],
    ]);
    expect(SDKAlbum.SaveImage({ Width: 2, Height: 2, Data }).Result?.Success).toBe(false);
});

test('without a gateway no request leaves the game; with one its errors reach the caller', () => {
    const Ask = () => {
        const answer = AnySDK.Instance.SDKGateway.Distribute({ servicePath: 'x', httpPath: '/top', data: '{}' });
        host.clock.Step(16);
        return answer.Result ?? answer.Error?.message;
    };
    expect(Ask()).toBe('This game has no gateway');
    expect(host.http.sent).toEqual([]);

    host.system.settings = { gatewayUrl: 'https://gate.test:1', gatewayProduct: '7', gatewayToken: 'a.b.c' };
    host.http.Answer = () => ({ status: 404, headers: {}, text: 'gone' });
    expect(Ask()).toBe('HTTP 404');
    host.http.Answer = () => ({ status: 200, headers: {}, text: '{"code":5}' });
    expect(Ask()).toBe('{"code":5}');
    expect(host.http.sent[0]).toMatchObject({
        url: 'https://gate.test:1/top',
        headers: { 'Game-Id': '7', 'App-Id': '7', Authorization: 'Bearer a.b.c' },
    });
});

test('the game hears when it is hidden and shown', () => {
    const heard: string[] = [];
    EventSingle.Instance.On(EventDefine.APP_SHOW, null, (launch) => heard.push(JSON.stringify(launch)));
    EventSingle.Instance.On(EventDefine.APP_HIDE, null, () => heard.push('hide'));
    expect(AnySDK.Instance.Enable).toBe(true);
    host.system.events.Emit('hide');
    host.system.events.Emit('show');
    expect(heard).toEqual(['hide', '{"query":{}}']);
});

test.each(['wechat', 'bytedance', 'ios', 'android', 'steam'])('nothing of a browser stands in on %s', (name) => {
    Object.assign(host.system, { name });
    expect(AnySDK.Instance.Enable).toBe(false);
    expect(() => AnySDK.Instance.SDKChannel).toThrow();
});
