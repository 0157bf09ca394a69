import { beforeEach, expect, test } from 'vitest';
import { StartWithSave } from '../../../../tests/LoadedSave';
import { EventDefine } from '../../../core/EventDefine';
import { EventSingle } from '../../../core/EventSingle';
import { ItemDefine } from '../../../data/ItemDefine';
import { TipDefine } from '../../../data/TipDefine';
import { ItemService } from '../../../game/systems/ItemService';
import { C1DataMgr } from '../../../state/C1DataMgr';
import { EC1ProgressDefine as Flag, GiftType } from '../../../state/C1Progress';
import { ItemDataMgr } from '../../../state/ItemDataMgr';
import { C1BedchamberW1Business } from './C1BedchamberW1Business';

const { ITEM_3, ITEM_7, ITEM_12, ITEM_16 } = ItemDefine;
/** Remarks and penalties, in their order. */
let told: string[];

beforeEach(() => {
    StartWithSave();
    told = [];
    EventSingle.Instance.On(EventDefine.TIP, told, (tip) => told.push(TipDefine[tip] ?? ''));
    EventSingle.Instance.On(EventDefine.ReduceHeart, told, (penalty) => told.push(`heart ${penalty}`));
    new C1BedchamberW1Business().OnEnable();
});

const raise: EventSingle['Dispatch'] = (event, ...args) => EventSingle.Instance.Dispatch(event, ...args);
const has = (flag: Flag) => C1DataMgr.Instance.Progress.Has(flag);

function hold(...items: ItemDefine[]) {
    for (const item of items) ItemService.Instance.PickItem(item);
}

test('only the chosen hanger lifts the latch', () => {
    hold(ITEM_3, ITEM_7);
    ItemDataMgr.Instance.SelectedItemById(ITEM_3);
    raise(EventDefine.C1_W1_DOOR_USED_HANGER);
    expect(ItemService.Instance.AnyUse(ITEM_3, ITEM_7)).toBe(false);
    ItemDataMgr.Instance.SelectedItemById(ITEM_7);
    raise(EventDefine.C1_W1_DOOR_USED_HANGER);
    raise(EventDefine.C1_W1_DOOR_USED_HANGER);
    expect(ItemService.Instance.HasUse(ITEM_7)).toBe(true);
    expect(told).toEqual(['TIP_1006']);
});

test.each([
    [0.7799, false],
    [0.78, true],
    [0.86, true],
    [0.8601, false],
])('the slider stopped at %d', (ratio, opens) => {
    raise(EventDefine.C1_W1_DOOR_MATCH_GAME_SLIDER, ratio);
    expect(has(Flag.BEDCHAMBER_DOOR_MINIGAME_COMPLETED)).toBe(opens);
    if (opens) raise(EventDefine.C1_W1_DOOR_MATCH_GAME_SLIDER, 0);
    expect(told).toEqual(opens ? [] : ['heart 1']);
});

test('a harmless gift costs a heart once; the right one costs the shoe', () => {
    hold(ITEM_12);
    raise(EventDefine.C1_W1_GIFT_CHECK, GiftType.PERFUME, ITEM_12);
    raise(EventDefine.C1_W1_GIFT_CHECK, GiftType.PERFUME, ITEM_12);
    expect(told).toEqual(['TIP_1005', 'heart 2']);
    expect(ItemService.Instance.HasUse(ITEM_12)).toBe(false);
    raise(EventDefine.C1_W1_GIFT_CHECK, GiftType.FLOWER, ITEM_12);
    expect(ItemService.Instance.HasUse(ITEM_12)).toBe(true);
    expect([has(Flag.GIFT_HIT_PERFUME), has(Flag.GIFT_HIT_FLOWER)]).toEqual([true, true]);
});

test('the detector is silent until it comes to the flower', () => {
    hold(ITEM_16);
    raise(EventDefine.C1_W1_GIFT_CHECK, GiftType.COSMETICS, ITEM_16);
    expect([told, ItemService.Instance.HasUse(ITEM_16)]).toEqual([['TIP_1004'], false]);
    raise(EventDefine.C1_W1_GIFT_CHECK, GiftType.FLOWER, ITEM_16);
    expect([has(Flag.GIFT_CHECK_COMPLETED), ItemService.Instance.HasUse(ITEM_16)]).toEqual([true, true]);
});
