import { expect, test } from 'vitest';
import { ItemDefine } from '#numbers';
import { stage } from '../src/engine/Engine';
import { ItemService } from '../src/game/systems/items/ItemService';
import { AppDataMgr } from '../src/state/AppDataMgr';
import { C2DataMgr } from '../src/state/C2DataMgr';
import { C2CakeRecipe, EC2ProgressDefine } from '../src/state/C2Progress';
import { StoryDataMgr } from '../src/state/StoryDataMgr';
import { PageKeys } from '../src/view/PageKeys';
import { UIKeys } from '../src/view/UIKeys';
import type { Player } from './player/Play';
import { StartChapter2 } from './player/StartChapter2';
import { Hold, Listen } from './player/Steps';
import { Chapter2 } from './walks/Chapter2';

const { ITEM_25, ITEM_28, ITEM_32, ITEM_33, ITEM_44, ITEM_46, ITEM_50, ITEM_51, ITEM_54 } = ItemDefine;

/** In the kitchen, when 安婕 has her medicine and a matcha cake is chosen. */
async function start() {
    const told = ['12', '13', '14_1', '14_2', '15', '16_1', '16_2', '17'];
    const player = await StartChapter2(PageKeys.AnRoom, UIKeys.C2AnRoom_W4, told);
    C2DataMgr.Instance.Progress.CurrentSelectCake = C2CakeRecipe.Macha;
    C2DataMgr.Instance.Progress.Add(EC2ProgressDefine.MAGAZINE_LOCK_UNLOCK);
    await Listen(player);
    return player;
}

/** Reads on, also through the pauses of a scene that is only watched, until there is a way on. */
async function watch(player: Player) {
    for (let wait = 0; wait < 60 && !(await player.CanTap('RightBtn')); wait++) {
        await Listen(player);
        await player.Wait(1);
    }
}

test('a window stuck on a coin, and soap that has to be wet', async () => {
    const player = await start();
    await Hold(player, ITEM_50);
    await player.Tap('WindowBtn');
    await player.Use('ITEM_50', 'C2AnRoom_W4Window/CoinBtn');
    await player.Read('肥皂干巴巴的');
    await player.PutAway();
    await Chapter2.SoapWindow.Do(player);
    expect(ItemService.Instance.HasPick(ITEM_28)).toBe(true);
    await player.Wait(4);
    expect(await player.Sees('C2AnRoom_W4Window')).toBe(false);
    await player.Close();
});

test('a kettle is filled while the tap runs, and the stove says what else is missing', async () => {
    const player = await start();
    await Hold(player, ItemDefine.ITEM_57);
    await player.Use('ITEM_57', 'WaterBtn');
    await player.Read('水来了');
    await player.Wait(5);
    expect(await player.Sees('WaterSpine')).toBe(false);
    for (let tap = 0; tap < 2; tap++) await player.Tap('WaterBtn');
    await player.Tap('ItemDetailsView/CloseBtn');
    await player.Use('ITEM_62', 'StoveBtn');
    await player.Read('没有烧水壶底座');
    await player.Close();
});

test('the bowl is kept, a wrong cake costs a heart, and a spoiled one gives the batter back', async () => {
    const player = await start();
    await Hold(player, ITEM_25, ITEM_32, ITEM_33, ITEM_44, ITEM_46);
    await player.Tap('FlourBtn');
    await player.Read('面粉，食谱上没写');
    await player.Tap('BakeBtn');
    await player.Use('ITEM_32', 'BowlBtn');
    for (const digit of '50') await player.Tap(`C2AnRoom_W4Bake/Key${digit}`);
    await player.Tap('C2AnRoom_W4Bake/ConfirmBtn');
    await player.Read('1.白糖50g');
    await player.Kill();
    await player.Tap('ContinueBtn');
    await player.Read('1.白糖50g');
    await player.Tap('StirBtn');
    await player.Read('是不是少了什么');
    await player.Tap('Alert/RightBtn');
    expect(AppDataMgr.Instance.CurrentHeart).toBe(4);
    await Chapter2.MixMatchaCake.Do(player);
    await player.Tap('ItemDetailsView/CloseBtn');
    expect(ItemService.Instance.HasPick(ITEM_51)).toBe(true);

    await player.PutAway();
    await player.Tap('OvenBtn');
    await player.Tap('OpenDoorBtn');
    await player.Use('ITEM_51', 'BakewareBtn');
    await player.See('MoldBehindGlass');
    await player.Tap('AdjustBtn');
    const shown = (part: string) => stage.Root.Find(part);
    const stepOf = (dial: string) => Math.round(((shown(dial)?.Angle ?? 0) / -360) * 8);
    const marks = [0, 1, 2, 3, 4, 5, 6, 7];
    for (const dial of ['TemperatureBtn', 'TimeBtn']) {
        // Once round it, and then straight across it and back against the clock.
        for (const mark of [...marks, 4, 0, ...marks.toReversed()]) {
            const angle = ((mark + 0.3) / 8) * 2 * Math.PI;
            await player.Drag(dial, { x: 130 * Math.sin(angle), y: 130 * Math.cos(angle) });
            expect(stepOf(dial)).toBe(mark);
        }
        await player.Tap(dial);
        expect(stepOf(dial)).toBe(1);
    }
    // A touch on the number 40.
    const { x, y } = shown('TimeBtn')?.ToWorld({ x: 0, y: 0 }) ?? { x: 0, y: 0 };
    stage.Pointer.Down(1, x - 158, y);
    stage.Pointer.Up(1, x - 158, y);
    expect(stepOf('TimeBtn')).toBe(6);
    await player.Tap('C2AnRoom_W4Oven/ConfirmBtn');
    await player.Tap('Alert/RightBtn');
    expect(shown('C2AnRoom_W4Oven')?.Find('Minute47')?.Active).toBe(true);
    expect(AppDataMgr.Instance.ClockMinute).toBeGreaterThanOrEqual(47);
    await player.Kill();
    await player.Tap('ContinueBtn');
    await player.Tap('OpenDoorBtn');
    await player.Take('CakeBtn');
    expect(AppDataMgr.Instance.CurrentHeart).toBe(3);
    await Chapter2.BakeCake.Do(player);
    expect(ItemService.Instance.HasPick(ITEM_54)).toBe(true);
    await watch(player);
    expect(StoryDataMgr.Instance.HasWatch('20_3')).toBe(true);
    expect(ItemService.Instance.HasUse(ITEM_54)).toBe(true);
    await player.See('PlateBtn');
    await player.Close();
});

test('the meal takes up where it was broken off, at every moment', async () => {
    const player = await start();
    C2DataMgr.Instance.Progress.GetCakeItemId = ITEM_54;
    await player.Tap('OvenBtn');
    ItemService.Instance.PickItem(ITEM_54);
    await player.Tap('ItemDetailsView/CloseBtn');
    // Nobody opens the map over the meal.
    expect([await player.Sees('DialogueView'), await player.CanTap('MapBtn')]).toEqual([false, false]);
    await player.Kill();
    await player.Tap('ContinueBtn');
    for (let kills = 0; kills < 40 && !StoryDataMgr.Instance.HasWatch('20_3'); kills++) {
        await player.Wait(kills % 9);
        await Listen(player);
        await player.Kill();
        await player.Tap('ContinueBtn');
    }
    await watch(player);
    expect(StoryDataMgr.Instance.HasWatch('20_3')).toBe(true);
    expect(ItemService.Instance.HasUse(ITEM_54)).toBe(true);
    await player.Close();
});
