import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { EventDefine } from '../src/core/events/EventDefine';
import { EventSingle } from '../src/core/events/EventSingle';
import { MacroDefine } from '../src/core/KeyValue';
import { host, stage } from '../src/engine/Engine';
import { type HeadlessHost, MemoryStore } from '../src/engine/headless/HeadlessHost';
import { PlayAd } from '../src/game/systems/PlayAd';
import { AdType } from '../src/platform/ISDKAd';
import { ScreenshotAndSave } from '../src/view/ScreenshotAndSave';
import { MiniGamePlatform } from './outside/MiniGamePlatform';
import { Failure, PhonePlatform } from './outside/PhonePlatform';
import { UserCentre } from './outside/UserCentre';
import { HeadlessHands } from './player/HeadlessHands';
import type { Player } from './player/Play';
// A headless player does not wait for code from a disk.
import '../src/services/update/PhoneStart';
import { EndOf, PlayOn } from './walks/Story';

let users: UserCentre;
let player: Player;
let folder: string;
beforeEach(() => {
    folder = mkdtempSync(join(tmpdir(), 'phone-'));
    users = new UserCentre();
});
afterEach(async () => {
    await player.Close();
    rmSync(folder, { recursive: true });
    Object.assign(MacroDefine, { WECHAT_SHARE: true });
});

const miniGames = [
    { name: 'wechat', global: 'wx', login: 'wechat' },
    { name: 'bytedance', global: 'tt', login: 'tiktok' },
];

function ServicesOf(login: string) {
    const config = {
        modules: {
            builtin: { app_key: 'key', '@game_id': 'game' },
            module_network_any_default: {
                gateway_config: [{ routeList: [{ protocol: 'HTTPS', hostList: [{ default_host: 'gate.test:1' }] }] }],
            },
            [`module_login_any_${login}`]: {},
        },
        service: {
            builtin: ['iDeviceService', 'iPackageService', 'iCloudStorageService', 'iBigDataMonitorService'],
            module_network_any_default: ['iGatewayService'],
            [`module_login_any_${login}`]: ['iLoginService'],
        },
    };
    return JSON.stringify({ cfg: { 0: { 0: JSON.stringify(config) } } });
}

/** The maker's servers, on a network that is always there. */
function Connect(place: HeadlessHost) {
    place.http.Answer = ({ url, body }) => {
        const handler = users.handlers[new URL(url).pathname];
        if (!handler) return new Error(`nobody answers at ${url}`);
        return { status: 200, headers: {}, text: JSON.stringify(handler(JSON.parse(body || '{}'))) };
    };
}

async function StartMiniGame({ name, global, login }: (typeof miniGames)[number], store?: MemoryStore) {
    const platform = new MiniGamePlatform();
    vi.stubGlobal(global, platform.Api);
    player = await HeadlessHands.Start(store, undefined, (place) => {
        const settings = { rewardedAdUnit: 'rewarded', interstitialAdUnit: 'page', serviceConfig: ServicesOf(login) };
        Object.assign(place.system, { name, settings: { ...place.system.settings, ...settings } });
        Connect(place);
    });
    return platform;
}

test.each(miniGames)(
    'a game begun on $name goes on on another device, to the end of its first chapter',
    async (game) => {
        const platform = await StartMiniGame(game);
        await PlayOn(player, EndOf('Prologue'));
        await player.Wait(2);
        platform.Emit('hide');
        // One of the platforms never tells that the game is out of sight.
        await player.Wait(game.name === 'bytedance' ? 181 : 1);
        await player.Close();
        const { shared, ads } = await StartMiniGame(game);
        await player.Continue();
        await player.See('C1Bedchamber_W1');
        await PlayOn(player, EndOf('Chapter1'));
        // The last sticker of the chapter is for an ad, or for telling others of the game.
        expect([shared.length, ads.length]).toEqual(game.name === 'wechat' ? [1, 0] : [0, 2]);
    },
);

test.each(miniGames)('on $name an ad that was watched counts, and input is free after any', async (game) => {
    Object.assign(MacroDefine, { WECHAT_SHARE: false });
    const platform = await StartMiniGame(game);
    await player.See('StartBtn');
    await player.Wait(2);
    const rewards: string[] = [];
    const Ask = (name: string, type = AdType.Rewarded) =>
        PlayAd({ type, onCompleted: () => rewards.push(name), onCanceled: () => rewards.push(`no ${name}`) });
    platform.fates.push('watched', 'left early', 'breaks off');
    Ask('watched');
    Ask('second at once');
    await player.Wait(2);
    Ask('left early');
    await player.Wait(2);
    expect(rewards).toEqual(['no second at once', 'watched', 'no left early']);
    Ask('broken');
    await player.Read('broken');
    await player.Tap('Alert/LeftBtn');
    platform.fates.push('never shown');
    await player.Read('nothing to show');
    await player.Tap('Alert/RightBtn');
    platform.fates.length = 0;
    Ask('page', AdType.Interstitial);
    await player.Wait(2);
    expect(rewards.slice(3)).toEqual(['no broken', 'page']);
    expect(platform.ads).toEqual(['rewarded', 'page', 'page is gone']);
    await player.Tap('StartBtn');
});

test('a mini-game shows its studio’s pictures before the title can be touched; then the music begins', async () => {
    await StartMiniGame(miniGames[0]);
    const music = vi.fn();
    EventSingle.Instance.On(EventDefine.SPLASH_FINISHED, null, music);
    for (const words of ['Q U I L L M O O R', '戴上耳机', '健康游戏忠告']) await player.Read(words);
    expect([await player.CanTap('StartBtn'), music.mock.calls.length]).toEqual([false, 0]);
    await player.Tap('StartBtn');
    expect(music).toHaveBeenCalledOnce();
});

test('who taps, or presses a key, has seen enough of a picture', async () => {
    await StartMiniGame(miniGames[0]);
    await player.Read('Q U I L L M O O R');
    const began = stage.Frames;
    await player.Tap('Splash1');
    await player.Read('戴上耳机');
    host.system.events.Emit('key', 'Enter');
    await player.Read('健康游戏忠告');
    await player.Tap('Splash3');
    await player.Tap('StartBtn');
    expect(stage.Frames - began).toBeLessThan(120);
});

test('on ByteDance the game can be filmed, and the film shown around', async () => {
    const platform = await StartMiniGame(miniGames[1]);
    await player.See('StartBtn');
    platform.agrees = false;
    await player.Tap('FloatingBall');
    await player.Read('refused');
    platform.granted['scope.screenRecord'] = true;
    await player.Tap('FloatingBall');
    await player.Read('开始录制');
    await player.Read('00:03');
    platform.Emit('interrupted');
    expect(await player.Sees('TimeBar')).toBe(false);
    await player.Tap('FloatingBall');
    await player.Wait(299.5);
    platform.shareError = { errNo: 21105 };
    await player.Read('是否分享到抖音');
    expect(await player.CanTap('FloatingBall')).toBe(false);
    await player.Tap('Alert/LeftBtn');
    await player.Read('录制时长太短了');
    platform.shareError = undefined;
    for (let press = 0; press < 2; press++) await player.Tap('FloatingBall');
    await player.Wait(0.5);
    await player.Tap('Alert/LeftBtn');
    await player.Read('录制成功');
    expect(platform.filmed).toEqual(['300 s', '300 s', '300 s']);
    expect(platform.shared.at(-1)).toMatchObject({ channel: 'video', extra: { videoPath: 'clip.mp4' } });
});

test('who has refused the album is led to the settings once, and then has the picture', async () => {
    const platform = await StartMiniGame(miniGames[1]);
    await player.See('StartBtn');
    host.pictures.Photograph = (_, done) => done(null, { Width: 9, Height: 9, Path: 'tmp.png' });
    platform.agrees = false;
    const Save = () => ScreenshotAndSave({ x: 0, y: 0, width: 9, height: 9 });
    Save();
    await player.Wait(0.5);
    expect(await player.Reads('相册写入')).toBe(false);
    Save();
    await player.Read('相册写入未授权');
    await player.Wait(0.5);
    await player.Tap('Alert/LeftBtn');
    await player.Read('相册写入授权失败');
    platform.granted['scope.album'] = true;
    Save();
    await player.Read('截图保存成功');
    expect(platform.saved).toEqual(['tmp.png']);
});

async function StartPhone(name: string, phone: PhonePlatform, store?: MemoryStore) {
    player = await HeadlessHands.Start(store, undefined, (place) => {
        Object.assign(place.system, { name });
        Object.assign(place, { phone });
    });
}

test.each(['android', 'ios'])(
    'a game begun on %s goes on on another phone, to the end of its first chapter',
    async (name) => {
        const phone = new PhonePlatform(folder);
        await StartPhone(name, phone);
        await PlayOn(player, EndOf('Prologue'));
        await player.Wait(2);
        host.system.events.Emit('hide');
        await player.Wait(1);
        await player.Close();
        await StartPhone(name, phone);
        await player.Continue();
        await player.See('C1Bedchamber_W1');
        await PlayOn(player, EndOf('Chapter1'));
        // An ad was shown at its end, and the log went to the maker.
        for (const call of ['showGroup', 'doMonitor "qlm3_log"']) {
            expect(phone.asked.some((line) => line.startsWith(call))).toBe(true);
        }
    },
);

/** A device that has no room left. */
class FullStore extends MemoryStore {
    override Set() {
        throw new Error('full');
    }
}

test.each([...miniGames, { name: 'android' }])(
    'on $name who has no room left is told so, signs in and plays',
    async (place) => {
        if ('global' in place) await StartMiniGame(place, new FullStore());
        else await StartPhone(place.name, new PhonePlatform(folder), new FullStore());
        await player.Tap('Alert/LeftBtn');
        await player.Tap('StartBtn');
        await player.See('OpeningViewNew');
    },
);

test('a store’s ads reward who has watched them, and are fetched ahead by its rules', async () => {
    const phone = new PhonePlatform(folder);
    await StartPhone('android', phone);
    await player.See('StartBtn');
    await player.Wait(2);
    const rewards: string[] = [];
    const Ask = async (fate: unknown) => {
        phone.ads.push(fate);
        PlayAd({
            type: AdType.Rewarded,
            onCompleted: () => rewards.push('watched'),
            onCanceled: () => rewards.push('left'),
        });
        await player.Wait(0.5);
    };
    await Ask(true);
    await Ask(undefined);
    await Ask(Failure('903004', '402'));
    await player.Read('903004-402');
    phone.ads.push(true);
    await player.Tap('Alert/LeftBtn');
    await player.Wait(4);
    expect(rewards).toEqual(['watched', 'left', 'left', 'watched']);
    const told = phone.asked.filter((line) => /Regulations|preload/.test(line));
    expect(told.slice(0, 2)).toEqual(['setRegulationsStatus null null null', 'preloadGroup 1 true "Group2"']);
    // The player was asked whether ads may follow their taste, and nobody answered.
    expect(told.at(-1)).toBe('preloadGroup 1 null "Group1"');
    await player.Tap('StartBtn');
});
