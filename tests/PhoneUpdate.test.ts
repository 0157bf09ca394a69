import { existsSync, mkdirSync, mkdtempSync, readdirSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, test } from 'vitest';
import { EProtocolType } from '../src/data/remote/LinkSelector';
import { EModuleKeys } from '../src/data/remote/RemoteConfigKeys';
import { EGatewayType } from '../src/data/remote/RemoteConfigMgr';
import { EUpdateType } from '../src/data/remote/UpdateDataMgr';
import { host, stage } from '../src/engine/Engine';
import { type HeadlessHost, MemoryStore } from '../src/engine/headless/HeadlessHost';
import { Sprite } from '../src/engine/Sprite';
import { RetailIdDefine } from '../src/platform/ISDKChannel';
// A headless player does not wait for code from a disk.
import '../src/services/update/PhoneStart';
import { PhonePlatform } from './outside/PhonePlatform';
import { Publish, updateKey } from './outside/Updates';
import { HeadlessHands } from './player/HeadlessHands';
import type { Player } from './player/Play';

const service = { ProtocolType: EProtocolType.HTTPS, Address: 'config.test', Port: 443, Priority: 0 };
const RemoteConfig = { AccessKey: 'key', Gateways: [service] };

let folder: string;
let phone: PhonePlatform;
let player: Player;
/** What the service says about newer versions. */
let version: object;
/** Addresses at which nobody answers just now. */
let lost: string[];

beforeEach(async () => {
    folder = mkdtempSync(join(tmpdir(), 'phone-'));
    phone = new PhonePlatform(folder);
    lost = [];
    Publish(join(folder, 'package'), 1, { 'room.json': 'as installed' }, { RemoteConfig });
});
afterEach(async () => {
    await player.Close();
    rmSync(folder, { recursive: true });
});

/** The services of the studio and the content server behind it. */
function Answer(url: string) {
    const { pathname } = new URL(url);
    const reply = (data: object) => ({ status: 200, headers: {}, text: JSON.stringify({ code: 0, info: '', data }) });
    if (pathname.endsWith('GetPhaseConfig')) {
        const cdn = { type: EGatewayType.CDN, protocol: service.ProtocolType, address: 'cdn.test', port: 443 };
        const module_infos = [{ name: EModuleKeys.UPDATE_MODULE, enable: true }];
        return reply({ phase_flag: 1, module_infos, param_infos: [], gateways: [{ ...cdn, priority: 0 }] });
    }
    if (pathname.endsWith('VersionCheck')) return reply(version);
    const file = join(folder, 'server', pathname);
    if (!existsSync(file) || lost.some((name) => pathname.endsWith(name))) return new Error('nobody answers');
    return { status: 200, headers: {}, text: '', bytes: new Uint8Array(readFileSync(file)) };
}

async function Start(store = new MemoryStore()) {
    player = await HeadlessHands.Start(store, undefined, (place: HeadlessHost) => {
        Object.assign(place.system, { name: 'android', settings: { ...place.system.settings, updateKey } });
        Object.assign(place, { phone });
        place.http.Answer = ({ url }) => Answer(url);
    });
}

const restarts = () => (host as HeadlessHost).system.restarts;

test('a phone fetches the next version on its second attempt, and then is it', async () => {
    version = {
        update_type: EUpdateType.HOT_UPDATE,
        must_update: false,
        need_apply: true,
        notice: '',
        hot_update_data: { new_res_version: '2.0' },
    };
    Publish(join(folder, 'server/game/2.0/UpdateAssets'), 2, { 'room.json': 'newer' }, { RemoteConfig });
    await Start();
    await player.Read('APP 1.0 RES 1.0');
    expect(await player.Reads('Q U I L L M O O R'), 'the store has shown its own pictures').toBe(false);
    await player.Read('检查到游戏内有更新内容');
    expect(stage.Root.Find('Evening')?.GetComponent(Sprite)?.Frame?.Path).toBe('InnerRes/Images/evening');
    lost = ['room.json'];
    await player.Tap('UpdateBtn');
    await player.Read('资源更新错误：121');
    expect([await player.CanTap('CleanClientBtn'), await player.Sees('ContinueBtn')]).toEqual([true, false]);
    lost = [];
    await player.Tap('UpdateBtn');
    await player.Read('资源更新完成');
    await player.Wait(1.1);
    expect(restarts()).toBe(1);
    version = { ...version, need_apply: false };
    mkdirSync(join(folder, 'user/UpdateAssets_before'));
    await player.Restart();
    await player.Read('APP 1.0 RES 2.0');
    await player.See('StartBtn');
    expect(readdirSync(join(folder, 'user')).filter((name) => name.startsWith('Update'))).toHaveLength(1);
});

test('whoever goes to the store for a newer app leaves the older downloads behind', async () => {
    const jump_update_data = { new_app_version: '3.0', jump_url: 'https://store.test/game' };
    version = {
        update_type: EUpdateType.JUMP_UPDATE,
        must_update: true,
        need_apply: true,
        notice: '新的一章到了',
        jump_update_data,
    };
    const downloads = join(folder, 'user/UpdateAssets_2');
    Publish(downloads, 2, {}, { RemoteConfig });
    const store = new MemoryStore({ HOT_UPDATE_SEARCH_PATHS: JSON.stringify([downloads]) });
    await Start(store);
    await player.Read('APP 1.0 RES 2.0');
    await player.Read('新的一章到了');
    expect(await player.Sees('ContinueBtn')).toBe(false);
    phone.opens = () => false;
    await player.Tap('UpdateBtn');
    await player.Read('跳转失败');
    expect(store.Get('HOT_UPDATE_SEARCH_PATHS')).not.toBeNull();
    phone.opens = (url) => url === jump_update_data.jump_url;
    await player.Tap('UpdateBtn');
    await player.Read('即将前往应用商店');
    await player.Wait(1.1);
    expect([store.Get('HOT_UPDATE_SEARCH_PATHS'), (host as HeadlessHost).system.exits]).toEqual([null, 1]);
});

test.each([false, true])(
    'whoever comes back from a store that lies over the game can choose again; must: %s',
    async (must) => {
        const jump_update_data = { new_app_version: '3.0', jump_url: '' };
        version = {
            update_type: EUpdateType.JUMP_UPDATE,
            must_update: must,
            need_apply: true,
            notice: '',
            jump_update_data,
        };
        phone.store = RetailIdDefine.TapTap;
        await Start();
        for (let visit = 0; visit < 2; visit++) await player.Tap('UpdateBtn');
        expect(phone.asked.filter((call) => call.startsWith('jumpToUpdateGame'))).toHaveLength(2);
        expect(await player.Sees('UpdateDialogue/ContinueBtn')).toBe(!must);
        if (must) return;
        await player.Tap('UpdateDialogue/ContinueBtn');
        await player.See('StartBtn');
    },
);
