import { beforeEach, expect, test, vi } from 'vitest';
import { ItemDefine } from '#numbers';
import { HeadlessHands } from '../../../../tests/player/HeadlessHands';
import type { Player } from '../../../../tests/player/Play';
import { stage } from '../../../engine/Engine';
import { AnySDK } from '../../../platform/AnySDK';
import type { SDKAdParam } from '../../../platform/ISDKAd';
import { AdDataMgr } from '../../../state/AdDataMgr';
import { ItemDataMgr } from '../../../state/ItemDataMgr';
import { NodeContext } from '../../../view/NodeContext';
import { UIKeys } from '../../../view/UIKeys';
import type { ItemDetailIntent } from './ItemDetailsView';

let player: Player;
let ads: SDKAdParam[];

beforeEach(async () => {
    player = await HeadlessHands.Start();
    await player.Wait(2);
    ads = [];
    vi.spyOn(AnySDK.Instance.SDKAd, 'ShowGroup').mockImplementation((ad) => void ads.push(ad));
});

async function look(item: ItemDefine) {
    ItemDataMgr.Instance.Add(item);
    const intent: ItemDetailIntent = { ItemId: item, IsPicked: false };
    new NodeContext().UI.OpenAsync(UIKeys.ItemDetailsView, intent);
    await player.See('ItemDetailsView');
}

test('a tip is shown after an ad, with a sticker, and stays known', async () => {
    await look(ItemDefine.ITEM_7);
    expect(await player.Reads('把门闩拨开')).toBe(false);
    await player.Tap('TipBtn');
    ads[0]?.Close(false);
    expect(await player.Reads('把门闩拨开')).toBe(false);
    await player.Tap('TipBtn');
    ads[1]?.Close(true);
    await player.Read('把门闩拨开');
    expect([await player.Sees('TipBtn'), AdDataMgr.Instance.CurrentStickers.length]).toEqual([false, 1]);
    await player.Tap('ItemDetailsView/CloseBtn');
    await look(ItemDefine.ITEM_7);
    await player.Read('把门闩拨开');
});

test('a finger that was busy with something else presses nothing on a card that has just come', async () => {
    await look(ItemDefine.ITEM_7);
    await player.Tap('ItemDetailsView/CloseBtn');
    await look(ItemDefine.ITEM_7);
    const { x, y, width, height } = stage.Root.Find('TipBtn')?.WorldBox ?? stage.Root.WorldBox;
    stage.Pointer.Down(1, x + width / 2, y + height / 2);
    stage.Pointer.Up(1, x + width / 2, y + height / 2);
    expect(ads).toHaveLength(0);
    await player.Tap('TipBtn');
    expect(ads).toHaveLength(1);
});

test('something to read can be held closer, other things cannot', async () => {
    await look(ItemDefine.ITEM_7);
    await player.Tap('DetailBtn');
    expect(await player.Sees('ItemDetailPopupView')).toBe(false);
    await player.Tap('ItemDetailsView/CloseBtn');
    await look(ItemDefine.ITEM_49);
    await player.Tap('DetailBtn');
    await player.See('ItemDetailPopupView');
    await player.Tap('ItemDetailPopupView/MaskCloseBtn');
    expect(await player.Sees('ItemDetailPopupView')).toBe(false);
    await player.Tap('ItemDetailsView/CloseBtn');
    await look(ItemDefine.ITEM_37);
    await player.Tap('DetailBtn');
    await player.Read('不许再饿肚子');
});
