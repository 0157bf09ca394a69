import type { ItemDefine } from '#numbers';
import { Log } from '../core/Log';
import { Singleton } from '../core/Singleton';
import { LikeSample } from '../data/save/LikeSample';
import { PersistenceKeys } from '../data/save/PersistenceKeys';
import { ItemTableRepository } from '../data/tables/ItemTables';
import { ArchivedData } from './ArchivedData';

/** What became of an item since it was picked up; so it is saved. */
interface ItemData {
    readonly Id: number;
    readonly IsPicked: boolean;
    readonly IsUsed: boolean;
}

/** An item that the player holds, as it is shown. */
export interface Item {
    readonly ID: ItemDefine;
    readonly Name: string;
    readonly Desc: string;
    readonly Icon: string;
    readonly Tip: string;
}

/**
 * Every item that was picked up in this game, and which of them the player holds. It asks no questions and tells
 * nobody: the rules of the game go through `ItemService`.
 */
export class ItemDataMgr extends ArchivedData<Readonly<Record<string, unknown>>> {
    static get Instance() {
        return Singleton.Of(ItemDataMgr);
    }

    private readonly _records = new Map<ItemDefine, ItemData>();
    private _items: readonly ItemDefine[] = [];
    private _selected?: ItemDefine;

    constructor() {
        super(PersistenceKeys.ITEM_INFO, {});
    }

    /** The held items, in the order in which they came into the bar. */
    get Items() {
        return this._items;
    }

    get SelectedId() {
        return this._selected;
    }

    SelectedItemById(id: ItemDefine) {
        this._selected = id;
    }

    UnselectItem() {
        this._selected = undefined;
    }

    IsSelected(id: ItemDefine) {
        return this._selected === id;
    }

    AnyItemSelected() {
        return this._selected !== undefined && this.Has(this._selected);
    }

    /** How many were ever picked up in this game. */
    get PickedCount() {
        return this._records.size;
    }

    /** Whether the player holds it. */
    Has(id: ItemDefine) {
        return this._items.includes(id);
    }

    /** Whether it was ever picked up. */
    HasPick(id: ItemDefine) {
        return this._records.get(id)?.IsPicked ?? false;
    }

    HasUse(id: ItemDefine) {
        return this._records.get(id)?.IsUsed ?? false;
    }

    GetItemById(id: ItemDefine): Item | undefined {
        const row = this.Has(id) ? ItemTableRepository.Instance.GetByPk(id) : undefined;
        if (!row) {
            LogUnknown(id);
            return undefined;
        }
        const [Name, Desc, Tip] = [row.Name, row.Content, row.Tip].map((text) => text.ToLocalString());
        return { ID: id, Name, Desc, Icon: row.Icon, Tip };
    }

    Add(id: ItemDefine) {
        if (!this._records.has(id)) this.Hold(id);
    }

    Remove(id: ItemDefine) {
        if (!this._records.has(id)) {
            LogUnknown(id);
            return;
        }
        this._items = this._items.filter((other) => other !== id);
        if (this.IsSelected(id)) this.UnselectItem();
        this.Record(id, true);
    }

    /** Gives back an item that was used. */
    Recycle(id: ItemDefine) {
        if (this._records.has(id)) this.Hold(id);
        else LogUnknown(id);
    }

    /** For the developer panel: as if it had never been found. */
    Forget(id: ItemDefine) {
        this._records.delete(id);
        this._items = this._items.filter((other) => other !== id);
        if (this.IsSelected(id)) this.UnselectItem();
        this.Dirty = true;
    }

    /** The end of a chapter: nothing that was found so far is of use any more. */
    Clean() {
        for (const id of this._records.keys()) this.Record(id, true);
        this._items = [];
        this.UnselectItem();
        this.Dirty = true;
    }

    Reset() {
        this._records.clear();
        this._items = [];
        this.UnselectItem();
        this.Dirty = false;
    }

    protected override Load(stored: Readonly<Record<string, unknown>>) {
        this._records.clear();
        this._items = [];
        for (const [name, value] of Object.entries(stored)) this.LoadItem(Number(name), value);
    }

    protected override Save() {
        return Object.fromEntries(this._records);
    }

    /** An item that this version does not know stays in the save, but not in the player's hands. */
    private LoadItem(id: ItemDefine, value: unknown) {
        const fresh = { Id: id, IsPicked: true, IsUsed: false };
        const data = LikeSample(value, fresh);
        const isKnown = ItemTableRepository.Instance.GetByPk(id) !== undefined;
        if (data) this._records.set(id, { ...fresh, ...data, Id: id });
        if (!data || !isKnown) LogUnknown(id);
        else if (this.HasPick(id) && !this.HasUse(id)) this._items = [...this._items, id];
    }

    private Hold(id: ItemDefine) {
        if (!ItemTableRepository.Instance.GetByPk(id)) throw new Error(`The item table has no row ${id}`);
        if (!this.Has(id)) this._items = [...this._items, id];
        this.Record(id, false);
    }

    private Record(id: ItemDefine, isUsed: boolean) {
        this._records.set(id, { Id: id, IsPicked: true, IsUsed: isUsed });
        this.Dirty = true;
    }
}

function LogUnknown(id: number) {
    Log.Error(`道具不存在  id = ${id}`);
}
