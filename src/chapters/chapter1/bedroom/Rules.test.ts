import { beforeEach, expect, test } from 'vitest';
import { ItemDefine, TipDefine } from '#numbers';
import { StartWithSave } from '../../../../tests/player/LoadedSave';
import { EventDefine } from '../../../core/events/EventDefine';
import { EventSingle } from '../../../core/events/EventSingle';
import { ItemService } from '../../../game/systems/items/ItemService';
import { C1DataMgr } from '../../../state/C1DataMgr';
import { EC1ProgressDefine as Flag, GiftType } from '../../../state/C1Progress';
import { LiftsLatch } from './C1Bedchamber_W1DoorView';
import { HitGift, ScanGift } from './Gifts';

const { ITEM_12, ITEM_16 } = ItemDefine;
/** Remarks and penalties, in their order. */
let told: string[];

beforeEach(() => {
    StartWithSave();
    told = [];
    EventSingle.Instance.On(EventDefine.TIP, told, (tip) => told.push(TipDefine[tip] ?? ''));
    EventSingle.Instance.On(EventDefine.ReduceHeart, told, (penalty) => told.push(`heart ${penalty}`));
});

const has = (flag: Flag) => C1DataMgr.Instance.Progress.Has(flag);

function hold(...items: ItemDefine[]) {
    for (const item of items) ItemService.Instance.PickItem(item);
}

test.each([
    [0.7799, false],
    [0.78, true],
    [0.86, true],
    [0.8601, false],
])('the slider stopped at %d', (ratio, opens) => {
    expect(LiftsLatch(ratio)).toBe(opens);
});

test('a harmless gift costs a heart once; the right one costs the shoe', () => {
    hold(ITEM_12);
    HitGift(GiftType.PERFUME, 'PinkShoe');
    HitGift(GiftType.PERFUME, 'PinkShoe');
    expect(told).toEqual(['TIP_1005', 'heart 2']);
    expect(ItemService.Instance.HasUse(ITEM_12)).toBe(false);
    HitGift(GiftType.FLOWER, 'PinkShoe');
    expect(ItemService.Instance.HasUse(ITEM_12)).toBe(true);
    expect([has(Flag.GIFT_HIT_PERFUME), has(Flag.GIFT_HIT_FLOWER)]).toEqual([true, true]);
});

test('the detector is silent until it comes to the flower', () => {
    hold(ITEM_16);
    ScanGift(GiftType.COSMETICS);
    expect([told, ItemService.Instance.HasUse(ITEM_16)]).toEqual([['TIP_1004'], false]);
    ScanGift(GiftType.FLOWER);
    expect([has(Flag.GIFT_CHECK_COMPLETED), ItemService.Instance.HasUse(ITEM_16)]).toEqual([true, true]);
});
