import { afterEach, beforeEach, expect, test } from 'vitest';
import { ItemDefine } from '#numbers';
import { stage } from '../src/engine/Engine';
import { AppDataMgr } from '../src/state/AppDataMgr';
import { C1DataMgr } from '../src/state/C1DataMgr';
import { EC1ProgressDefine } from '../src/state/C1Progress';
import type { Player } from './player/Play';
import { StartAt } from './player/Saves';
import { Hold } from './player/Steps';
import { PlayOn } from './walks/Story';

let player: Player;
beforeEach(async () => {
    player = await StartAt('PowerUp');
});
afterEach(() => player.Close());

test('the machine wants power, detergent and clothes, and has the key ready also for who did not wait', async () => {
    await Hold(player, ItemDefine.ITEM_3, ItemDefine.ITEM_5);
    await player.Tap('WashingMachineBtn');
    await player.Tap('PowerBtn');
    await player.Read('还没通电');
    C1DataMgr.Instance.Progress.Add(EC1ProgressDefine.POWER_UP);
    await player.Tap('LaundryBoxBtn');
    await player.Tap('LaundryBoxBtn');
    await player.Use('ITEM_3', 'LaundryBoxBtn');
    await player.Tap('PowerBtn');
    await player.Tap('DoorSwitchOffBtn');
    expect(await player.Sees('Clothes_Washing')).toBe(false);
    await player.Use('ITEM_5', 'Clothes_EmptyBtn');
    await player.Tap('PowerBtn');
    await player.Wait(0.5);
    expect(await player.Sees('DoorSwitchOnBtn')).toBe(false);
    await player.Tap('BackBtn');
    await player.Tap('WashingMachineBtn');
    await player.Take('KeyPickUpBtn');
    await player.See('ITEM_9');
});

test('who touches the sticker of the machine does not reach into the basket behind it', async () => {
    await player.GoTo('C1Bedchamber_W2');
    await player.Tap('WashingMachineBtn');
    await player.Tap('Sticker');
    await player.Wait(0.5);
    expect(await player.Sees('ItemDetailsView')).toBe(false);
});

test('cord and iron are joined on the board, where a hot iron without paper says what comes first', async () => {
    await Hold(player, ItemDefine.ITEM_4, ItemDefine.ITEM_10, ItemDefine.ITEM_11);
    await player.Tap('ITEM_11');
    await player.Tap('ITEM_4');
    await player.Read('先把熨斗放到熨衣板上');
    await player.Tap('IronBoardSwitchOff');
    await player.Tap('IronBoardSwitchOn');
    await player.Tap('BoardBtn');
    for (const item of ['ITEM_11', 'ITEM_10'] as const) await player.Use(item, 'IronBtn');
    await player.Drag('IronDrag', { x: -600, y: 0 });
    await player.Read('照片的事还没完');
});

test('a hot iron makes the paper readable, and who turns away from it is told all the same', async () => {
    const { ITEM_4, ITEM_8, ITEM_10, ITEM_11 } = ItemDefine;
    await Hold(player, ITEM_4, ITEM_8, ITEM_10, ITEM_11);
    await player.Tap('IronBoardSwitchOff');
    await player.Tap('IronBoardSwitchOn');
    await player.Use('ITEM_8', 'BoardBtn');
    await player.Tap('NewspaperBtn');
    await player.Read('皱巴巴的');
    await player.Use('ITEM_11', 'BoardBtn');
    await player.Read('先把熨斗放到熨衣板上');
    await player.Use('ITEM_4', 'Scorch');
    await player.Use('ITEM_10', 'IronBtn');
    await player.Read('先想办法通上电');
    await player.Use('ITEM_11', 'IronBtn');
    await player.Use('ITEM_10', 'IronBtn');
    await player.Drag('IronDrag', { x: -900, y: 100 });
    await player.Drag('IronDrag', { x: 700, y: 0 });
    await player.Drag('IronDrag', { x: -700, y: -180 });
    expect(C1DataMgr.Instance.Progress.Has(EC1ProgressDefine.IRB_IRONED_PAPER)).toBe(false);
    await player.Drag('IronDrag', { x: 700, y: -160 });
    await player.Wait(1);
    expect(await player.Sees('IronDrag')).toBe(false);
    await player.Kill();
    await player.Tap('ContinueBtn');
    await player.Read('礼物里长了耳朵');
    await player.Tap('BackBtn');
    await player.See('DialogueView');
    await PlayOn(player, 'PowerUp');
    expect(AppDataMgr.Instance.NeedFreezeMap).toBe(false);
});

test('the moth has its remark, and never keeps the hot iron from the hand', async () => {
    await player.Tap('IronBoardSwitchOff');
    await player.Tap('IronBoardSwitchOn');
    await player.Tap('Moth');
    await player.Read('飞蛾只认灯');
    await player.Close();
    player = await StartAt('IronPaper');
    await player.GoTo('C1Bedchamber_W2');
    await player.Tap('IronBoardSwitchOn');
    const place = () => stage.Root.Find('IronDrag')?.X ?? Number.NaN;
    await player.Drag('IronDrag', 'Moth');
    const before = place();
    await player.Drag('Moth', { x: -300, y: 100 });
    expect(place()).toBeCloseTo(before - 300);
});
