import { expect, test } from 'vitest';
import { ItemDefine } from '../src/data/ItemDefine';
import { ItemService } from '../src/game/systems/ItemService';
import { C4DataMgr } from '../src/state/C4DataMgr';
import { EC4ProgressDefine } from '../src/state/C4Progress';
import { ChapterType } from '../src/state/ChapterType';
import { PageKeys } from '../src/view/PageKeys';
import type { UIKey } from '../src/view/UIKey';
import { UIKeys } from '../src/view/UIKeys';
import { StartIn } from './StartIn';
import { Hold, Listen } from './Steps';
import { LingRoomB } from './walks/LingRoomB';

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

test('in the dark the lamp comes out of its glass, the cat shows the way, three circles bring the light', async () => {
    const player = await start(UIKeys.C4LingRoom_W3, dark, 'LINGROOM_POWER_DISCONNECT');
    await LingRoomB.TakeBeautyLamp.Do(player);
    await Listen(player);
    expect(picked(ItemDefine.ITEM_105)).toBe(true);
    await LingRoomB.HangMap.Do(player);
    await LingRoomB.OpenPainting.Do(player);
    expect(has('LINGROOM_GESTURE_UNLOCKED')).toBe(true);
    await Hold(player, ItemDefine.ITEM_100);
    C4DataMgr.Instance.Progress.Add(EC4ProgressDefine.LINGROOM_HAS_WATCH_LETTER);
    C4DataMgr.Instance.Progress.Add(EC4ProgressDefine.LINGROOM_HAS_WATCH_POSTCARD);
    await LingRoomB.DrawMapCircles.Do(player);
    await player.Read('三个圆碰头了');
    await LingRoomB.RestorePower.Do(player);
    expect([has('LINGROOM_POWER_CONNECTED'), has('LINGROOM_POWER_DISCONNECT')]).toEqual([true, false]);
    await player.Close();
});
