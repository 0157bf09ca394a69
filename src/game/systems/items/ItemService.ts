import { AudioDefine, type ItemDefine } from '#numbers';
import { GameAudioMgr } from '../../../audio/GameAudioMgr';
import { EventDefine } from '../../../core/events/EventDefine';
import { EventSingle } from '../../../core/events/EventSingle';
import { Log } from '../../../core/Log';
import { Singleton } from '../../../core/Singleton';
import { ExchangeItemTableRepository, ItemNearViewTableRepository } from '../../../data/tables/ItemTables';
import { ItemDataMgr } from '../../../state/ItemDataMgr';

/** What happened to an item. */
export enum ItemState {
    PICKUP = 0,
    USED = 1,
    EXCHANGED = 2,
}

/**
 * Picks up, uses and exchanges items, and tells everybody.
 *
 *     ItemService.Instance.PickItem(ItemDefine.ITEM_7);
 */
export class ItemService extends Singleton {
    static get Instance() {
        return Singleton.Of(ItemService);
    }

    /** The item that the player has chosen in the bar. */
    get CurrentItem() {
        return ItemDataMgr.Instance.SelectedId;
    }

    /** Each item can be picked up once in a game. */
    PickItem(id: ItemDefine) {
        if (this.HasPick(id)) return;
        ItemDataMgr.Instance.Add(id);
        this.TellPicked(id);
    }

    UseItem(id: ItemDefine) {
        if (this.HasUse(id)) return;
        ItemDataMgr.Instance.Remove(id);
        EventSingle.Instance.Dispatch(EventDefine.ITEMS_CHANGED, id, ItemState.USED);
    }

    UseCurrentItem() {
        if (this.CurrentItem === undefined) Log.Error('UseCurrentItem: no item is selected');
        else this.UseItem(this.CurrentItem);
    }

    /** Tries an item where it belongs: false when the player has not chosen it. */
    UseSelected(id: ItemDefine) {
        if (this.CurrentItem !== id) return false;
        this.UseItem(id);
        return true;
    }

    /** Uses those of the items that the player holds, and tells of all of them at once. */
    UseRangeItem(ids: readonly ItemDefine[]) {
        for (const id of ids) if (ItemDataMgr.Instance.Has(id)) ItemDataMgr.Instance.Remove(id);
        EventSingle.Instance.Dispatch(EventDefine.USE_RANGE_ITEM, ids);
    }

    /** Turns an item into what the table says. */
    ExchangeItem(id: ItemDefine) {
        const row = ExchangeItemTableRepository.Instance.GetByPk(id);
        if (!row) {
            Log.Warning(`道具置换表找不到 ${id}`);
            return;
        }
        if (this.HasUse(id) || this.HasPick(row.ExchangeId)) return;
        ItemDataMgr.Instance.Remove(id);
        ItemDataMgr.Instance.Add(row.ExchangeId);
        this.TellPicked(row.ExchangeId);
    }

    /** Gives back an item that was used; it is shown like one just found. */
    RecycleItem(id: ItemDefine) {
        ItemDataMgr.Instance.Recycle(id);
        if (ItemDataMgr.Instance.Has(id)) this.TellPicked(id);
    }

    /** Whether all of them were ever picked up, used or not. */
    HasPick(...ids: readonly ItemDefine[]) {
        return ids.every((id) => ItemDataMgr.Instance.HasPick(id));
    }

    AnyPick(...ids: readonly ItemDefine[]) {
        return ids.some((id) => ItemDataMgr.Instance.HasPick(id));
    }

    HasUse(...ids: readonly ItemDefine[]) {
        return ids.every((id) => ItemDataMgr.Instance.HasUse(id));
    }

    AnyUse(...ids: readonly ItemDefine[]) {
        return ids.some((id) => ItemDataMgr.Instance.HasUse(id));
    }

    /** Whether the close-up of that name has nothing more to give, and so stays shut. */
    HasPickNearItem(keyName: string) {
        const row = ItemNearViewTableRepository.Instance.GetByPk(keyName);
        return row !== undefined && this.HasPick(...row.itemId);
    }

    private TellPicked(id: ItemDefine) {
        GameAudioMgr.Instance.PlaySound(AudioDefine.AUDIO_141);
        EventSingle.Instance.Dispatch(EventDefine.ITEMS_CHANGED, id, ItemState.PICKUP);
    }
}
