import { afterAll, beforeAll, expect, test } from 'vitest';
import { MemoryStore } from '../src/engine/headless/HeadlessHost';
import { AdDataMgr } from '../src/state/AdDataMgr';
import { StartServers } from '../tools/PageServers';
import { BrowserHands } from './BrowserHands';
import { BuildPage } from './BuildPage';
import { HeadlessHands } from './HeadlessHands';
import { Servers } from './Servers';

const before = { ...process.env };
const servers = new Servers();
let forget: () => void;

beforeAll(async () => {
    await StartServers(servers);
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
