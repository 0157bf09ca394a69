import { mkdtempSync, readdirSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { strFromU8, unzipSync } from 'fflate';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Failure, PhonePlatform } from '../../../tests/outside/PhonePlatform';
import { EventDefine } from '../../core/events/EventDefine';
import { EventSingle } from '../../core/events/EventSingle';
import { Log } from '../../core/Log';
import { ForgetSingletons } from '../../core/Singleton';
import { StartEngine } from '../../engine/Engine';
import { HeadlessHost } from '../../engine/headless/HeadlessHost';
import { ImplType } from '../../sdk/Kinds';
import { AnySDK } from '../AnySDK';
import { type AdGroup, AdType } from '../ISDKAd';
import { LogoutReason, RetailIdDefine } from '../ISDKChannel';
import { GetImplType } from './GetImplType';
import { BuildNativeSDK } from './NativeSDKBuilder';

let host: HeadlessHost;
let phone: PhonePlatform;
let folder: string;
const time = new Date(2027, 0, 2, 3, 4, 5, 7).getTime();

beforeEach(() => {
    ForgetSingletons();
    folder = mkdtempSync(join(tmpdir(), 'phone-'));
    phone = new PhonePlatform(folder);
    host = new HeadlessHost(undefined, undefined, time);
    Object.assign(host.system, { name: 'android' });
    StartEngine(Object.assign(host, { phone }));
});
afterEach(() => rmSync(folder, { recursive: true }));

test('the log lies on the phone in packed files, each of a million letters', () => {
    BuildNativeSDK();
    const logs = `${folder}/user/Logs/Code`;
    const half = 'x'.repeat(2 ** 19);
    Log.Info('first\nline');
    Log.Info(half);
    host.clock.Step(20);
    expect(readdirSync(logs)).toEqual([]);
    Log.Error(half);
    Log.Info('next file');
    host.clock.Step(20);
    const [name, ...others] = readdirSync(logs);
    const [[entry, bytes]] = Object.entries(unzipSync(readFileSync(join(logs, name))));
    expect([others, entry]).toEqual([[], name.replace('.log', '.txt')]);
    const lines = strFromU8(bytes).split('\n');
    expect(JSON.parse(lines[0])).toEqual({
        client_time: '2027-01-02 3:4:5:7',
        log_level: 'Info',
        log_info: 'first\nline',
    });
    expect(lines.map((line) => line.length > 1000)).toEqual([false, true, true, false]);
});

async function Open() {
    await new Promise<void>((loaded) => AnySDK.Instance.LoadAsync().On(() => loaded()));
    const heard = vi.fn();
    EventSingle.Instance.On(EventDefine.SDK_INIT_RESULT, null, heard);
    AnySDK.Instance.SDKChannel.Init();
    host.clock.Step(20);
    expect(heard).toHaveBeenCalledWith(true, undefined);
    return AnySDK.Instance;
}

test.each([
    ['ios', [0, 0, 0, 0, 3], 4],
    ['ios', [0, 2], 2],
    ['android', [], 0],
])('%s asks whether the player may be tracked: %j', async (name, decisions, prompts) => {
    Object.assign(host.system, { name });
    phone.decisions.push(...decisions);
    expect((await Open()).SDKChannel.AskForTracking?.().IsCompleted).toBe(true);
    expect(phone.asked.filter((line) => line.startsWith('showAuthorize'))).toHaveLength(prompts);
});

test('one store hears who plays, and of newcomers twice', async () => {
    phone.store = RetailIdDefine.Bilibili;
    const { SDKChannel } = await Open();
    SDKChannel.ReportRole?.('me', true);
    SDKChannel.ReportRole?.('me', false);
    const told = phone.asked.filter((line) => line.startsWith('sendRole'));
    expect(told.map((line) => line.split(' ')[1])).toEqual(['1', '6', '6']);
    expect(told[0]).toContain('"roleName":"me"');
});

test('a picture goes into the album by way of a file', async () => {
    const { SDKAlbum } = await Open();
    const Data = Uint8ClampedArray.of(1, 1, 1, 1, 2, 2, 2, 2);
    const saved = SDKAlbum.SaveImage({ Width: 1, Height: 2, Data }, 'mine');
    host.clock.Step(20);
    host.clock.Step(20);
    expect(saved.Result).toEqual({ Success: true, state: 'mine' });
    const path = `${folder}/user/screenshots/202701020304050027.png`;
    expect(phone.pictures).toEqual([{ path, pixels: Data }]);
    expect(phone.asked.at(-1)).toBe(`saveImageToPhoto "${path}"`);
    expect(SDKAlbum.SaveImage({ Width: 2, Height: 2, Data }).Result?.Success).toBe(false);
});

test.each<[string, AdGroup, unknown, unknown[]]>([
    [RetailIdDefine.TouchFish, 'Group1', true, [true]],
    [RetailIdDefine.TouchFish, 'Group1', undefined, [false]],
    [RetailIdDefine.TouchFish_BrightWell, 'Group1', Failure('903004', '402'), [false, '903004-402']],
    [RetailIdDefine.TouchFish_BrightWell, 'Group2', Failure('903004', '401'), [false, '903004-401']],
    // This store calls a full page refused although it was seen.
    [RetailIdDefine.TouchFish_BrightWell, 'Group2', Failure('903004', '402'), [true]],
])('an ad of store %s in %s that ends with %s', async (store, group, fate, expected) => {
    phone.store = store;
    phone.ads.push(fate);
    const told: unknown[] = [];
    const { SDKAd } = await Open();
    SDKAd.ShowGroup({
        type: AdType.Rewarded,
        group,
        Close: (isWatched) => told.push(isWatched),
        Error: (why) => told.push(why),
    });
    host.clock.Step(20);
    expect(told).toEqual(expected);
    expect(phone.asked.at(-1)).toBe(`preloadGroup 1 null "${group}"`);
});

test('who wants an ad where there is none to ask for learns it within the call, and gives the reward', () => {
    const { SDKAd } = BuildNativeSDK();
    expect(() => SDKAd.ShowGroup({ type: AdType.Rewarded, Close() {}, Error() {} })).toThrow();
});

test('one store is told once whether a minor plays', async () => {
    phone.store = RetailIdDefine.HuaWei;
    const { SDKAd } = await Open();
    for (let time = 0; time < 2; time++) {
        SDKAd.PreloadGroup('Group1', true);
        host.clock.Step(20);
    }
    expect(phone.asked.filter((line) => line.startsWith('setRegulations'))).toHaveLength(1);
    expect(phone.asked.filter((line) => line.startsWith('preload'))).toHaveLength(2);
});

test('a start that fails can be tried again, and only then the SDK counts as there', () => {
    phone.starts.push(Failure('905003', '11001'));
    const { SDKChannel } = BuildNativeSDK();
    const heard: [boolean, boolean, string?][] = [];
    EventSingle.Instance.On(EventDefine.SDK_INIT_RESULT, null, (isThere, error) =>
        heard.push([isThere, SDKChannel.HasInit, error?.message]),
    );
    for (let time = 0; time < 3; time++) {
        SDKChannel.Init();
        host.clock.Step(20);
    }
    expect(heard).toEqual([[false, false, '905999-905003'], ...Array(2).fill([true, true, undefined])]);
});

test('who does not agree does not play; who signs out elsewhere is signed out here', async () => {
    const { SDKChannel } = await Open();
    const heard: LogoutReason[] = [];
    SDKChannel.registerUserStateListener({ onLogin() {}, onLogout: (reason) => heard.push(reason) });
    for (const code of [0, 7, 1]) phone.SignOut(code);
    expect(heard).toEqual([LogoutReason.SignedOut, LogoutReason.SwitchesAccount]);
    const accepted = vi.fn();
    for (const agrees of [true, false]) {
        phone.agrees = agrees;
        SDKChannel.showHomePage(accepted);
        host.clock.Step(20);
        expect(host.system.exits).toBe(agrees ? 0 : 1);
    }
    expect(accepted).toHaveBeenCalledOnce();
});

test('the game waits for the store’s own picture, and knows what the glass hides', async () => {
    const { SDKSplash, SDKDevice } = await Open();
    const ended = vi.fn();
    phone.isSplashing = true;
    SDKSplash.SetEndCallback(ended);
    expect(ended).not.toHaveBeenCalled();
    phone.EndSplash();
    phone.isSplashing = false;
    SDKSplash.SetEndCallback(ended);
    expect(ended).toHaveBeenCalledTimes(2);
    const safeArea = { left: 44, right: 0, top: 0, bottom: 12, width: 796, height: 366 };
    expect(SDKDevice.GetWindowInfo()).toMatchObject({ screenWidth: 840, safeArea });
});

test.each([
    [RetailIdDefine.HuaWei, ImplType.Huawei_home],
    [RetailIdDefine.HuaWei_abroad, ImplType.Default],
    [RetailIdDefine.M4399, ImplType.D4399],
])('store %s is served by its own services', async (store, kind) => {
    phone.store = store;
    await Open();
    expect(GetImplType()).toBe(kind);
});
