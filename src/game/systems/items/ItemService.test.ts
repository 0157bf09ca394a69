import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ItemDefine } from '#numbers';
import { StartWithSave } from '../../../../tests/player/LoadedSave';
import { GameAudioMgr } from '../../../audio/GameAudioMgr';
import { EventDefine } from '../../../core/events/EventDefine';
import { EventSingle } from '../../../core/events/EventSingle';
import { ItemDataMgr } from '../../../state/ItemDataMgr';
import { ItemService, ItemState } from './ItemService';

const { ITEM_3, ITEM_9, ITEM_17, ITEM_18, ITEM_20, ITEM_87, ITEM_88, ITEM_89 } = ItemDefine;
const { PICKUP, USED } = ItemState;
let told: unknown[];
let sounds: number;

beforeEach(() => {
    StartWithSave();
    told = [];
    sounds = 0;
    EventSingle.Instance.On(EventDefine.ITEMS_CHANGED, null, (...change) => told.push(change)).On(
        EventDefine.USE_RANGE_ITEM,
        null,
        (items) => told.push(items),
    );
    vi.spyOn(GameAudioMgr.Instance, 'PlaySound').mockImplementation(() => sounds++);
});
afterEach(() => vi.restoreAllMocks());

interface Case {
    readonly name: string;
    readonly steps: (items: ItemService) => void;
    readonly bar: readonly ItemDefine[];
    readonly told: readonly unknown[];
    readonly sounds: number;
}

const cases: readonly Case[] = [
    {
        name: 'an item is picked up once, also after it was used',
        steps: (items) => {
            items.PickItem(ITEM_9);
            items.PickItem(ITEM_9);
            items.UseItem(ITEM_9);
            items.UseItem(ITEM_9);
            items.PickItem(ITEM_9);
        },
        bar: [],
        told: [
            [ITEM_9, PICKUP],
            [ITEM_9, USED],
        ],
        sounds: 1,
    },
    {
        name: 'an item turns into another',
        steps: (items) => {
            items.PickItem(ITEM_87);
            items.PickItem(ITEM_3);
            items.ExchangeItem(ITEM_87);
        },
        bar: [ITEM_3, ITEM_89],
        told: [
            [ITEM_87, PICKUP],
            [ITEM_3, PICKUP],
            [ITEM_89, PICKUP],
        ],
        sounds: 3,
    },
    {
        name: 'an item stays when the other one is there already, or when it turns into nothing',
        steps: (items) => {
            items.PickItem(ITEM_88);
            items.PickItem(ITEM_89);
            items.ExchangeItem(ITEM_88);
            items.ExchangeItem(ITEM_3);
        },
        bar: [ITEM_88, ITEM_89],
        told: [
            [ITEM_88, PICKUP],
            [ITEM_89, PICKUP],
        ],
        sounds: 2,
    },
    {
        name: 'several are used at once, whether they are there or not',
        steps: (items) => {
            items.PickItem(ITEM_3);
            items.PickItem(ITEM_9);
            items.UseRangeItem([ITEM_9, ITEM_17]);
        },
        bar: [ITEM_3],
        told: [
            [ITEM_3, PICKUP],
            [ITEM_9, PICKUP],
            [ITEM_9, ITEM_17],
        ],
        sounds: 2,
    },
    {
        name: 'a used item comes back at the end of the bar, one that was never found does not',
        steps: (items) => {
            items.PickItem(ITEM_9);
            items.PickItem(ITEM_3);
            items.UseItem(ITEM_9);
            items.RecycleItem(ITEM_9);
            items.RecycleItem(ITEM_17);
        },
        bar: [ITEM_3, ITEM_9],
        told: [
            [ITEM_9, PICKUP],
            [ITEM_3, PICKUP],
            [ITEM_9, USED],
            [ITEM_9, PICKUP],
        ],
        sounds: 3,
    },
    {
        name: 'the selected item is used, and nothing is selected then',
        steps: (items) => {
            items.PickItem(ITEM_9);
            ItemDataMgr.Instance.SelectedItemById(ITEM_9);
            items.UseCurrentItem();
            items.UseCurrentItem();
        },
        bar: [],
        told: [
            [ITEM_9, PICKUP],
            [ITEM_9, USED],
        ],
        sounds: 1,
    },
];

test.each(cases)('$name', ({ steps, bar, told: expected, sounds: heard }) => {
    steps(ItemService.Instance);
    expect(ItemDataMgr.Instance.Items).toEqual(bar);
    expect(told).toEqual(expected);
    expect(sounds).toBe(heard);
});

test('a close-up stays shut once all it had to give was taken', () => {
    const items = ItemService.Instance;
    const isEmpty = () => items.HasPickNearItem('C1Bedchamber_W4HeartDecode');
    items.PickItem(ITEM_18);
    expect(isEmpty()).toBe(false);
    items.PickItem(ITEM_20);
    items.UseItem(ITEM_18);
    expect(isEmpty()).toBe(true);
    expect(items.HasPickNearItem('C1Bedchamber_W1Door')).toBe(false);
});

test('at the end of a chapter everything counts as used', () => {
    const items = ItemService.Instance;
    items.PickItem(ITEM_3);
    ItemDataMgr.Instance.SelectedItemById(ITEM_3);
    ItemDataMgr.Instance.Clean();
    expect(ItemDataMgr.Instance.Items).toEqual([]);
    expect(ItemDataMgr.Instance.AnyItemSelected()).toBe(false);
    expect([items.HasPick(ITEM_3), items.HasUse(ITEM_3), items.HasPick(ITEM_9)]).toEqual([true, true, false]);
});
