import { expect, test } from 'vitest';
import { ItemDefine, TargetDefine } from '#numbers';
import { stage } from '../src/engine/Engine';
import { ItemService } from '../src/game/systems/items/ItemService';
import { AppDataMgr } from '../src/state/AppDataMgr';
import { C4DataMgr } from '../src/state/C4DataMgr';
import { EC4ProgressDefine } from '../src/state/C4Progress';
import { ChapterType } from '../src/state/ChapterType';
import { StoryDataMgr } from '../src/state/StoryDataMgr';
import { PageKeys } from '../src/view/PageKeys';
import type { UIKey } from '../src/view/UIKey';
import { UIKeys } from '../src/view/UIKeys';
import type { Player } from './player/Play';
import { StartIn } from './player/StartIn';
import { Hold, Listen } from './player/Steps';
import { LingRoomB } from './walks/LingRoomB';
import { manners } from './walks/Manners';

const has = (flag: keyof typeof EC4ProgressDefine) => C4DataMgr.Instance.Progress.Has(EC4ProgressDefine[flag]);
const picked = (...items: ItemDefine[]) => ItemService.Instance.HasPick(...items);

/** Before the lights go out. */
const lit = ['30_2'];
/** Once 毛利文 has brought his torch. */
const dark = [...lit, '31_1', '31_2', '31_3', '31_4', '31_5'];

async function start(wall: UIKey, told: readonly string[], ...flags: (keyof typeof EC4ProgressDefine)[]) {
    const past = () => {
        for (const flag of flags) C4DataMgr.Instance.Progress.Add(EC4ProgressDefine[flag]);
    };
    const player = await StartIn(ChapterType.Chapter4, PageKeys.C4LingRoom, { wall, told, past });
    await Listen(player);
    return player;
}

test('drawer, shelf and trolley give what they hide', async () => {
    const player = await start(UIKeys.C4LingRoom_W2, lit);
    await LingRoomB.TakeSerum.Do(player);
    await LingRoomB.SortSkincare.Do(player);
    await LingRoomB.TakeTestTubes.Do(player);
    expect(picked(ItemDefine.ITEM_104, ItemDefine.ITEM_96, ItemDefine.ITEM_102)).toBe(true);
    await player.Close();
});

test('the rules of the card game open by themselves only once', async () => {
    const player = await start(UIKeys.C4LingRoom_W3, lit);
    await player.Tap('UnoBtn');
    await player.Tap('RuleCloseBtn');
    await player.Tap('BackBtn');
    await player.Tap('UnoBtn');
    await player.See('C4LingRoom_W3Uno');
    expect(await player.Sees('RuleCloseBtn')).toBe(false);
    await player.Close();
});

test('who keeps trying the trolley hears what its signs are', async () => {
    const player = await start(UIKeys.C4LingRoom_W2, lit);
    await player.Tap('HandcartBtn');
    for (let tries = 0; tries < 8; tries++) {
        await player.Tap('Btn1');
        await player.Wait(0.6);
    }
    await player.Read('珍珠');
    expect(has('LINGROOM_HANDCART_UNLOCKED')).toBe(false);
    await player.Close();
});

test('the shelf says how many are missing when the others are in order, and opens with the last one', async () => {
    const player = await start(UIKeys.C4LingRoom_W2, lit);
    await Hold(player, ItemDefine.ITEM_104, ItemDefine.ITEM_106);
    await player.Tap('ShelfBtn');
    for (const good of [1, 6, 4, 5, 2]) await player.Drag(`PropBtn${good}`, { x: -1000, y: 0 });
    await player.Read('还差两瓶');
    // The serum comes before the eye cream, the sun cream into the gap at the end.
    await player.Use('ITEM_104', 'PropBtn4');
    await player.Read('还差一瓶');
    await player.Use('ITEM_106', 'PutBtn');
    await player.See('GridNode');
    await player.Close();
});

test('what is held out to the cat, and what is tried together in the bar, belongs elsewhere', async () => {
    const player = await start(UIKeys.C4LingRoom_W4, lit);
    await Hold(player, ItemDefine.ITEM_97, ItemDefine.ITEM_109, ItemDefine.ITEM_98, ItemDefine.ITEM_99);
    // He lies in one of three places.
    const cat = (await player.FirstInReach(['CatTipBtn1', 'CatTipBtn2', 'CatTipBtn3'])) ?? '';
    await player.Use('ITEM_97', cat);
    await player.Read('没什么要他捞的');
    await player.Use('ITEM_97', 'NormalClimbingBtn');
    await player.Read('够得着的');
    await player.Use('ITEM_109', cat);
    await player.Read('得用碗');
    await player.Tap('ITEM_98');
    await player.Tap('ITEM_99');
    await player.Read('断口对得上');
    await player.Close();
});

test('the way of the painted cat may go on to the fish, and another one is told so', async () => {
    const player = await start(UIKeys.C4LingRoom_W3, dark, 'LINGROOM_POWER_DISCONNECT');
    await player.Tap('C4LingRoom_W3/PaintingBtn');
    await player.Tap('C4LingRoom_W3Painting/PaintingBtn');
    const trace = (way: string) => player.Trace(...[...way].map((point) => `Point${point}`));
    await trace('12369');
    await player.Read('怎么一路踩过来的');
    await trace('147852369');
    expect(has('LINGROOM_GESTURE_UNLOCKED')).toBe(true);
    await player.Close();
});

/** Reads on until the story stands there, wherever the program is killed on the way. */
async function listenUntil(player: Player, story: string) {
    for (let steps = 0; !StoryDataMgr.Instance.HasWatch(story); steps++) {
        if (steps === 40) player.Fail(`${story} is never told`);
        const wish = await player.FirstInReach(manners);
        if (wish) await player.Tap(wish);
        await player.Wait(0.5);
    }
}

test.each([
    ['nobody stops', []],
    ['the program is killed at the knock', ['31_3']],
    ['and again before the open door', ['31_3', '31_4']],
])('a knock in the dark, 毛利文, and the painting, when %s', async (_, kills) => {
    const player = await start(UIKeys.C4LingRoom_W2, [...lit, '31_1', '31_2'], 'LINGROOM_POWER_DISCONNECT');
    await player.Tap('RightBtn');
    for (const story of ['31_3', '31_4', '31_5']) {
        if (kills.includes(story)) {
            await player.See('DialogueView');
            await player.Kill();
            await player.Continue();
        }
        await listenUntil(player, story);
    }
    await player.See('C4LingRoom_W3Painting');
    expect(AppDataMgr.Instance.CurrentTargetId).toBe(TargetDefine.Target_33);
    await player.PutAway();
    expect(stage.Root.Find('DoorLeaf')?.ScaleX).toBe(1);
    await player.Close();
});

test('in the dark the lamp comes out of its glass, the cat shows the way, three circles bring the light', async () => {
    const player = await start(UIKeys.C4LingRoom_W3, dark, 'LINGROOM_POWER_DISCONNECT');
    await LingRoomB.TakeBeautyLamp.Do(player);
    await Listen(player);
    expect(picked(ItemDefine.ITEM_105)).toBe(true);
    await LingRoomB.HangMap.Do(player);
    await player.Tap('C4LingRoom_W3Board/BoardBtn');
    await player.Read('哪三个地方');
    await LingRoomB.OpenPainting.Do(player);
    expect(has('LINGROOM_GESTURE_UNLOCKED')).toBe(true);
    await Hold(player, ItemDefine.ITEM_100);
    C4DataMgr.Instance.Progress.Add(EC4ProgressDefine.LINGROOM_HAS_WATCH_LETTER);
    C4DataMgr.Instance.Progress.Add(EC4ProgressDefine.LINGROOM_HAS_WATCH_POSTCARD);
    await LingRoomB.DrawMapCircles.Do(player);
    await player.Read('三个圆碰头了');
    await LingRoomB.RestorePower.Do(player);
    expect([has('LINGROOM_POWER_CONNECTED'), has('LINGROOM_POWER_DISCONNECT')]).toEqual([true, false]);

    // The phone has waited for the light. Who puts it away has heard enough.
    await player.Tap('ShapeOval');
    await player.Tap('ChatRoom');
    await player.Tap('ShowDetailBtn');
    await player.Tap('AudioView/CloseBtn');
    await player.PutAway();
    await listenUntil(player, '32');
    expect(AppDataMgr.Instance.CurrentTargetId).toBe(TargetDefine.Target_34);
    expect(await player.Sees('C4LingRoom_W3Painting')).toBe(false);
    await LingRoomB.TakeBasket.Do(player);
    expect(picked(ItemDefine.ITEM_113)).toBe(true);
    await player.Close();
});
