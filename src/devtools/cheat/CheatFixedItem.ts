import { ItemDefine } from '#numbers';
import { EventDefine } from '../../core/events/EventDefine';
import { EventSingle } from '../../core/events/EventSingle';
import { ItemTableRepository } from '../../data/tables/ItemTables';
import { ItemService, ItemState } from '../../game/systems/items/ItemService';
import type { AssetModule } from '../../res/AssetModule';
import { ItemDataMgr } from '../../state/ItemDataMgr';
import { UIToggle } from '../../widgets/buttons/UIToggle';
import { UIFixedReuseListItem } from '../../widgets/lists/UIFixedReuseListItem';
import type { UISprite } from '../../widgets/pictures/UISprite';
import type { UILabel } from '../../widgets/texts/UILabel';

/** An item with marks for having been picked up and used, to be set by hand. Its node is called like the item. */
export class CheatFixedItem extends UIFixedReuseListItem {
    protected _icon: UISprite | null = null;
    protected _name: UILabel | null = null;
    protected _pickup: UIToggle | null = null;
    protected _used: UIToggle | null = null;
    private _itemId = 0;
    private _res?: AssetModule;
    /** The marks follow the record, and not the other way round. */
    private _isShowing = false;

    Setup(itemId: ItemDefine, res: AssetModule) {
        this._itemId = itemId;
        this.Node.Name = ItemDefine[itemId];
        this._res = res;
        const row = ItemTableRepository.Instance.GetByPk(itemId);
        if (this._name) this._name.Text = `${ItemDefine[itemId]}  ${row?.Name.ToLocalString() ?? ''}`;
        if (row?.Icon) this._icon?.SetSprite(res, row.Icon);
        this.UpdateToggles();
    }

    override OnEnable() {
        this._pickup?.Node.On(UIToggle.EventToggle, this.OnPickupItem, this);
        this._used?.Node.On(UIToggle.EventToggle, this.OnUseItem, this);
    }

    override OnDisable() {
        this._pickup?.Node.OffOwner(this);
        this._used?.Node.OffOwner(this);
        if (this._res) this._icon?.Recycle(this._res);
    }

    private UpdateToggles() {
        this._isShowing = true;
        if (this._pickup) this._pickup.IsChecked = ItemService.Instance.HasPick(this._itemId);
        if (this._used) this._used.IsChecked = ItemService.Instance.HasUse(this._itemId);
        this._isShowing = false;
    }

    private OnPickupItem() {
        if (this._isShowing) return;
        if (this._pickup?.IsChecked) ItemDataMgr.Instance.Add(this._itemId);
        else ItemDataMgr.Instance.Forget(this._itemId);
        this.Tell(ItemState.PICKUP);
    }

    private OnUseItem() {
        if (this._isShowing) return;
        if (this._used?.IsChecked) {
            ItemDataMgr.Instance.Add(this._itemId);
            ItemDataMgr.Instance.Remove(this._itemId);
        } else {
            ItemDataMgr.Instance.Recycle(this._itemId);
        }
        this.Tell(ItemState.USED);
    }

    private Tell(state: ItemState) {
        EventSingle.Instance.Dispatch(EventDefine.ITEMS_CHANGED, this._itemId, state);
        this.UpdateToggles();
    }
}
