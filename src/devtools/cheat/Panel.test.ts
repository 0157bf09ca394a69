import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ItemDefine } from '#numbers';
import { HeadlessHands } from '../../../tests/player/HeadlessHands';
import type { Player } from '../../../tests/player/Play';
import { SaveAt } from '../../../tests/player/Saves';
import { Chapter2 } from '../../chapters/chapter2/Chapter2';
import { ArchiveDataMgr } from '../../data/save/ArchiveDataMgr';
import { host } from '../../engine/Engine';
import type { HeadlessHost } from '../../engine/headless/HeadlessHost';
import { ItemService } from '../../game/systems/items/ItemService';
import { AppDataMgr } from '../../state/AppDataMgr';
import { ChapterType } from '../../state/ChapterType';
import { StoryDataMgr } from '../../state/StoryDataMgr';
import { ItemsOf } from './CheatItemApp';
import { CheatProgress } from './CheatProgress';
import { BringPanel } from './Panel';

let player: Player;

beforeEach(async () => {
    player = await HeadlessHands.Start(await SaveAt('PowerUp'));
    await player.Continue();
    BringPanel();
    await player.Wait(2);
    await player.Tap('FloatingBall');
});
afterEach(() => player.Close());

test('items are picked up, used and forgotten by hand', async () => {
    const { ITEM_1 } = ItemDefine;
    const items = ItemService.Instance;
    const seen: boolean[][] = [];
    const look = () => seen.push([items.HasPick(ITEM_1), items.HasUse(ITEM_1)]);
    await player.Tap('CheatView/ItemMenu');
    for (const mark of ['Pickup', 'Used', 'Used', 'Pickup']) {
        await player.Tap(`CheatView/ITEM_1/${mark}`);
        look();
    }
    expect(seen).toEqual([
        [true, false],
        [true, true],
        [true, false],
        [false, false],
    ]);
});

test('the stored record can be changed, but not broken', async () => {
    await player.Tap('CheatView/ProgressMenu');
    await player.See('LoginView');
    await player.Wait(3);
    await player.Tap('ProgressApp');
    const key = `${ArchiveDataMgr.Instance.UserId}_APP_INFO`;
    const record = JSON.parse(JSON.parse(host.store.Get(key) ?? ''));
    await player.Type('ProgressInput', JSON.stringify({ ...record, _currentHeart: 2 }));
    await player.Tap('ProgressSaveBtn');
    await player.Read('存档保存成功');
    expect(AppDataMgr.Instance.CurrentHeart).toBe(2);
    await player.Type('ProgressInput', '{"_currentHeart":');
    await player.Tap('ProgressSaveBtn');
    await player.Read('存档保存失败');
    expect(JSON.parse(JSON.parse(host.store.Get(key) ?? ''))._currentHeart).toBe(2);
    await player.Kill();
    await player.Continue();
    expect(AppDataMgr.Instance.CurrentHeart).toBe(2);
});

test('who tries the leaderboard reads all that it answers', async () => {
    const gateway = { gatewayUrl: 'https://gate.test', gatewayProduct: '7', gatewayToken: 'a' };
    const { system, http } = host as HeadlessHost;
    system.settings = { ...system.settings, ...gateway, testLeaderboard: 'board' };
    http.Answer = () => ({
        status: 200,
        headers: {},
        text: '{"code":0,"info":"queued","data":{"ranking":0}}',
    });
    const printed = vi.spyOn(console, 'log').mockImplementation(() => {});
    for (const button of ['GetRank', 'InsertRank', 'GetRank']) {
        await player.Tap(`CheatView/${button}`);
        await player.Wait(0.5);
    }
    expect(printed.mock.calls.flat()).toEqual([
        '【InsertRank】 code : 0,info : queued ',
        '【GetRankInfo】code : 0,info : queued ,ranking:0',
    ]);
    printed.mockRestore();
});

test('whoever has passed chapter 2 has heard one way through its doubled story', () => {
    new CheatProgress().Pass(Chapter2);
    const stories = StoryDataMgr.Instance.Records.filter((key) => /^(11|18|21|22)/.test(key));
    expect(stories).toEqual(['11', '18_1', '18_2', '18_3', '21']);
    expect(ItemService.Instance.HasUse(ItemDefine.ITEM_20, ItemDefine.ITEM_62)).toBe(true);
});

test.each([
    [ChapterType.Opening, 0, undefined, undefined],
    [ChapterType.Chapter1, 20, 1, 20],
    [ChapterType.Chapter3, 20, 114, 81],
    [ChapterType.Chapter4, 34, 82, 115],
    [ChapterType.Ending, 0, undefined, undefined],
])('chapter %d shows its items', (chapter, count, first, last) => {
    const items = ItemsOf(chapter);
    expect([items.length, items[0], items.at(-1)]).toEqual([count, first, last]);
});
