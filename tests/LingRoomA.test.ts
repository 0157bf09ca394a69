import { afterEach, expect, test } from 'vitest';
import { C4 } from '../src/chapters/chapter4/C4';
import { ItemDefine } from '../src/data/ItemDefine';
import { ChapterType } from '../src/state/ChapterType';
import { PageKeys } from '../src/view/PageKeys';
import { UIKeys } from '../src/view/UIKeys';
import type { Player } from './Play';
import { StartIn } from './StartIn';
import { Hold, Listen } from './Steps';

let player: Player;
afterEach(() => player.Close());

async function start(wall: 1 | 4, told: readonly string[] = [], past?: () => void) {
    const before = ['29_1', '29_2', '30_1'];
    const key = wall === 1 ? UIKeys.C4LingRoom_W1 : UIKeys.C4LingRoom_W4;
    player = await StartIn(ChapterType.Chapter4, PageKeys.C4LingRoom, { wall: key, told: [...before, ...told], past });
}

test('the cat fetches the eye drops for a red dot, and the lights go out', async () => {
    await start(1);
    await Listen(player);
    expect(C4.Target).toBe('FindEyeDrops');
    await player.Tap('BedBtn');
    await player.Tap('C4LingRoom_W1Bed/BedBtn');
    await player.Read('够不着');
    await player.Tap('BackBtn');
    await player.Tap('BedsideTableBtn');
    await player.Tap('LockBtn');
    await Hold(player, ItemDefine.ITEM_96);
    await player.Use('ITEM_96', 'LockBtn');
    await player.Take('LaserPenBtn');
    await player.Tap('C4LingRoom_W1BedsideTable/MaskBtn');
    await player.Tap('BedBtn');
    await player.Use('ITEM_97', 'C4LingRoom_W1Bed/BedBtn');
    await player.Tap('BackBtn');
    // A hunt that is cut short brings nothing.
    await player.Wait(4);
    expect(C4.Picked('EyeDrops')).toBe(false);
    await player.Tap('BedBtn');
    await player.Tap('C4LingRoom_W1Bed/BedBtn');
    await player.Tap('ItemDetailsView/CloseBtn');
    await Listen(player);
    expect([C4.Used('LaserPointer', 'EyeDrops'), C4.Has('LINGROOM_POWER_DISCONNECT')]).toEqual([true, true]);
});
