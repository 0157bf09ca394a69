import { existsSync, mkdirSync, mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { EventDefine } from '../src/core/events/EventDefine';
import { EventSingle } from '../src/core/events/EventSingle';
import { ForgetSingletons } from '../src/core/Singleton';
import { EModuleKeys } from '../src/data/remote/RemoteConfigKeys';
import { RemoteConfigMgr } from '../src/data/remote/RemoteConfigMgr';
import { EUpdateType, UpdateDataMgr } from '../src/data/remote/UpdateDataMgr';
import { StartEngine } from '../src/engine/Engine';
import { HeadlessHost } from '../src/engine/headless/HeadlessHost';
import { AnySDK } from '../src/platform/AnySDK';
import { NativeFileSystem } from '../src/platform/native/NativeFileSystem';
import { PACKAGE_CONFIG_FILE_NAME } from '../src/services/update/PackageConfigFile';
import { StartOnPhone } from '../src/services/update/PhoneStart';
import { PhoneDisk } from './outside/PlatformDisk';
import { Publish, updateKey, WriteConfig } from './outside/Updates';

let folder: string;
let host: HeadlessHost;
let told: string[];
const downloads = () => join(folder, 'user/UpdateAssets');

beforeEach(() => {
    ForgetSingletons();
    host = new HeadlessHost();
    host.system.settings = { ...host.system.settings, updateKey };
    StartEngine(host);
    folder = mkdtempSync(join(tmpdir(), 'phone-'));
    told = [];
    const FileSystem = new NativeFileSystem(new PhoneDisk(folder));
    vi.spyOn(AnySDK, 'Instance', 'get').mockReturnValue({
        Enable: true,
        FileSystem,
        SDKChannel: {},
        SDKSplash: { SetEndCallback: (ended: () => void) => ended() },
    } as unknown as AnySDK);
    const answer = (question: EventDefine.REFRESH_REMOTE_CONFIG, reply: EventDefine.REFRESH_REMOTE_CONFIG_COMPLETED) =>
        EventSingle.Instance.On(question, null, () => EventSingle.Instance.Dispatch(reply));
    answer(EventDefine.REFRESH_REMOTE_CONFIG, EventDefine.REFRESH_REMOTE_CONFIG_COMPLETED);
    EventSingle.Instance.On(EventDefine.SDK_INIT, null, () =>
        EventSingle.Instance.Dispatch(EventDefine.SDK_INIT_RESULT, true),
    );
    EventSingle.Instance.On(EventDefine.UPDATE_VERSION_CHECK, null, () =>
        EventSingle.Instance.Dispatch(EventDefine.UPDATE_VERSION_CHECK_COMPLETED),
    );
    vi.spyOn(host.system, 'Restart').mockImplementation(() => {
        told.push('restart');
    });
});
afterEach(() => {
    rmSync(folder, { recursive: true });
    vi.restoreAllMocks();
});

async function start() {
    await StartOnPhone({
        Tell() {},
        ShowVersion: (text) => told.push(text),
        Offer: () => told.push('offer'),
        OpenTitle: () => told.push('title'),
    });
    host.clock.Step(1100);
    return told;
}

/** As an update leaves it. */
function download() {
    Publish(downloads(), 2);
    host.store.Set('HOT_UPDATE_SEARCH_PATHS', JSON.stringify([downloads()]));
}

test.each<[string, () => void, string[], boolean]>([
    ['no word of the package', () => {}, ['title'], false],
    ['nothing downloaded', () => WriteConfig(join(folder, 'package'), 1), ['APP 1.0 RES 1.0', 'title'], false],
    [
        'a newer download',
        () => {
            WriteConfig(join(folder, 'package'), 1);
            download();
        },
        ['APP 1.0 RES 2.0', 'title'],
        true,
    ],
    [
        'a download that the installed app has overtaken',
        () => {
            WriteConfig(join(folder, 'package'), 2);
            download();
        },
        ['APP 2.0 RES 2.0', 'restart'],
        false,
    ],
    [
        'a download that was changed afterwards',
        () => {
            WriteConfig(join(folder, 'package'), 1);
            download();
            WriteConfig(downloads(), 3);
        },
        ['APP 1.0 RES 1.0', 'restart'],
        false,
    ],
    [
        'a newer version to be had',
        () => {
            WriteConfig(join(folder, 'package'), 1);
            RemoteConfigMgr.Instance.SetModuleEnable(EModuleKeys.UPDATE_MODULE, true);
            const about = { must_update: false, need_apply: true, notice: '' };
            UpdateDataMgr.Instance.SetUpdateData({ update_type: EUpdateType.HOT_UPDATE, ...about });
        },
        ['APP 1.0 RES 1.0', 'offer'],
        false,
    ],
])('a phone starts with %s', async (_, prepare, expected, keepsDownloads) => {
    prepare();
    expect(await start()).toEqual(expected);
    expect(existsSync(downloads())).toBe(keepsDownloads);
    expect(host.store.Get('HOT_UPDATE_SEARCH_PATHS') !== null).toBe(keepsDownloads);
});

test('what the package says about itself is read again when it could not be read, and the player says so', async () => {
    const path = join(folder, 'package', PACKAGE_CONFIG_FILE_NAME);
    mkdirSync(path, { recursive: true });
    EventSingle.Instance.On(EventDefine.ALERT_OPEN, null, ({ Content, LeftOption }) => {
        told.push(Content);
        rmSync(path, { recursive: true });
        WriteConfig(join(folder, 'package'), 1);
        LeftOption?.Callback?.();
    });
    expect(await start()).toEqual(['客户端配置文件初始化失败', 'APP 1.0 RES 1.0', 'title']);
});
