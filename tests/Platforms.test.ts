import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { MacroDefine } from '../src/core/KeyValue';
import type { HeadlessHost, MemoryStore } from '../src/engine/headless/HeadlessHost';
import { PlayAd } from '../src/game/systems/PlayAd';
import { AdType } from '../src/platform/ISDKAd';
import { HeadlessHands } from './HeadlessHands';
import { MiniGamePlatform } from './MiniGamePlatform';
import type { Player } from './Play';
import { UserCentre } from './UserCentre';
import { EndOf, PlayOn } from './walks/Story';

let users: UserCentre;
let player: Player;
beforeEach(() => {
    users = new UserCentre();
});
afterEach(async () => {
    await player.Close();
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

test.each(miniGames)('the prologue is played on $name, and gone on with on another device', async (game) => {
    const platform = await StartMiniGame(game);
    await PlayOn(player, EndOf('Prologue'));
    await player.Wait(2);
    platform.Emit('hide');
    // One of the platforms never tells that the game is out of sight.
    await player.Wait(game.name === 'bytedance' ? 181 : 1);
    await player.Close();
    await StartMiniGame(game);
    await player.Continue();
    await player.ExpectAt('C1Bedchamber_W1');
});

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
