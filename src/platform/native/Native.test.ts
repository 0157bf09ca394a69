import { mkdtempSync, readdirSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { strFromU8, unzipSync } from 'fflate';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { PhonePlatform } from '../../../tests/PhonePlatform';
import { EventDefine } from '../../core/EventDefine';
import { EventSingle } from '../../core/EventSingle';
import { Log } from '../../core/Log';
import { ForgetSingletons } from '../../core/Singleton';
import { StartEngine } from '../../engine/Engine';
import { HeadlessHost } from '../../engine/headless/HeadlessHost';
import { RetailIdDefine } from '../ISDKChannel';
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
    vi.spyOn(console, 'info').mockImplementation(() => {});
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

function Open() {
    const sdk = BuildNativeSDK();
    const heard = vi.fn();
    EventSingle.Instance.On(EventDefine.SDK_INIT_RESULT, null, heard);
    sdk.SDKChannel.Init();
    host.clock.Step(20);
    expect(heard).toHaveBeenCalledWith(true, undefined);
    return sdk;
}

test.each([
    ['ios', [0, 0, 0, 0, 3], 4],
    ['ios', [0, 2], 2],
    ['android', [], 0],
])('%s asks whether the player may be tracked: %j', (name, decisions, prompts) => {
    Object.assign(host.system, { name });
    phone.decisions.push(...decisions);
    expect(Open().SDKChannel.AskForTracking?.().IsCompleted).toBe(true);
    expect(phone.asked.filter((line) => line.startsWith('showAuthorize'))).toHaveLength(prompts);
});

test('one store hears who plays, and of newcomers twice', () => {
    phone.store = RetailIdDefine.Bilibili;
    const { SDKChannel } = Open();
    SDKChannel.ReportRole?.('me', true);
    SDKChannel.ReportRole?.('me', false);
    const told = phone.asked.filter((line) => line.startsWith('sendRole'));
    expect(told.map((line) => line.split(' ')[1])).toEqual(['1', '6', '6']);
    expect(told[0]).toContain('"roleName":"me"');
});

test('a picture goes into the album by way of a file', () => {
    const { SDKAlbum } = Open();
    const Data = Uint8ClampedArray.of(1, 1, 1, 1, 2, 2, 2, 2);
    const saved = SDKAlbum.SaveImage({ Width: 1, Height: 2, Data }, 'mine');
    host.clock.Step(20);
    host.clock.Step(20);
    expect(saved.Result).toEqual({ Success: true, state: 'mine' });
    const path = `${folder}/user/screenshots/202701020304050027.png`;
    expect(phone.pictures).toEqual([{ path, pixels: Data }]);
    expect(phone.asked.at(-1)).toBe(`saveImageToPhoto "${path}"`);
});
