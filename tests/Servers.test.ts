import { afterAll, beforeAll, expect, test } from 'vitest';
import { MemoryStore } from '../src/engine/headless/HeadlessHost';
import { RunScene } from '../src/game/flow/Navigation';
import { AdDataMgr } from '../src/state/AdDataMgr';
import { PageKeys } from '../src/view/PageKeys';
import { SceneKeys } from '../src/view/SceneKeys';
import { UIKeys } from '../src/view/UIKeys';
import { StartServers } from '../tools/PageServers';
import { BuildPage } from './BuildPage';
import { Servers } from './outside/Servers';
import { BrowserHands } from './player/BrowserHands';
import { HeadlessHands } from './player/HeadlessHands';

const before = { ...process.env };
const servers = new Servers();
const films = 'https://films.test';
let forget: () => void;

beforeAll(async () => {
    await StartServers(servers);
    process.env.VITE_ENDING_FILMS_URL = films;
    forget = await BuildPage('servers');
});

afterAll(() => {
    process.env = before;
    servers.Stop();
    forget?.();
});

/** The device of a player who won the last sticker when no leaderboard could be reached. */
async function FullBook() {
    const store = new MemoryStore();
    const player = await HeadlessHands.Start(store);
    await player.Tap('StartBtn');
    await player.See('OpeningViewNew');
    while (!AdDataMgr.Instance.HasAllStickers) AdDataMgr.Instance.UnlockSticker();
    await player.Wait(2);
    await player.Close();
    return store;
}

test('a page with servers is configured from afar, and ranks who has all stickers', async () => {
    servers.config = { param_infos: [{ name: 'QLM1Url', value: 'https://one.test' }] };
    const { hands, player } = await BrowserHands.Start();
    const asked = (path: string) => servers.asked.filter((one) => one.path.endsWith(path)).length;
    try {
        await hands.Remember(await FullBook());
        await player.Tap('Alert/RightBtn');
        await player.Tap('SeriesBtn');
        await player.See('Go1');
        await player.Tap('SeriesView/BackBtn');
        await player.Tap('IllustrationBtn');
        await expect.poll(() => asked('GetSomeOneByIdAndServerId')).toBe(1);

        await player.Restart();
        await player.Tap('Alert/LeftBtn');
        await expect.poll(() => asked('queue/up')).toBe(1);
        await player.Tap('IllustrationBtn');
        await player.Tap('MedalBtn');
        await player.Read('恭喜你是第1位集齐的玩家');
        expect(hands.errors).toEqual([]);
    } finally {
        await player.Close();
    }
});

/** The device of a player who has rescued everybody. */
async function AllRescued() {
    const store = new MemoryStore();
    const player = await HeadlessHands.Start(store);
    await player.Tap('StartBtn');
    await player.See('OpeningViewNew');
    RunScene(SceneKeys.EndingScene, PageKeys.Ending, UIKeys.EndingVideo);
    await player.Wait(2);
    await player.Close();
    return store;
}

/** What a server of films says: the tested page takes nothing from others that is not meant for it. */
const allowed = { 'Access-Control-Allow-Origin': '*', 'Cross-Origin-Resource-Policy': 'cross-origin' };

test('an ending from another server is asked for again where it was broken, and goes on after a pause by the system', async () => {
    const { hands, player } = await BrowserHands.Start({ isLive: true });
    const video = hands.page.locator('video');
    const time = () => video.evaluate((element: HTMLVideoElement) => element.currentTime);
    let film = 'package.json';
    await hands.context.route(`${films}/**`, (route) => route.fulfill({ path: film, headers: allowed }));
    const retry = async () => {
        await player.Read('请选择重试或跳过');
        await player.Tap('Alert/RightBtn');
    };
    try {
        await hands.Remember(await AllRescued());
        await player.Continue();
        await player.Read('请选择重试或跳过');
        film = 'tests/film.webm';
        await retry();
        await expect.poll(time).toBeGreaterThan(0.5);
        await video.evaluate((element: HTMLVideoElement) => element.pause());
        const paused = await time();
        await retry();
        await expect.poll(time).toBeGreaterThan(paused);
        await player.See('EasterEggView');
        expect(hands.errors).toEqual([]);
    } finally {
        await player.Close();
    }
});
