import type { ItemDefine } from '#numbers';
import { EventDefine } from '../../../core/events/EventDefine';
import { EventSingle } from '../../../core/events/EventSingle';
import type { DisplayNode } from '../../../engine/DisplayNode';
import type { AssetModule } from '../../../res/AssetModule';
import { type Item, ItemDataMgr } from '../../../state/ItemDataMgr';
import { UIButton } from '../../../widgets/buttons/UIButton';
import { UIFixedReuseListItem } from '../../../widgets/lists/UIFixedReuseListItem';
import type { UISprite } from '../../../widgets/pictures/UISprite';

/** One slot of the item bar. Its node is called like the item, "ITEM_7". */
export class ItemComponent extends UIFixedReuseListItem {
    protected _icon: UISprite | null = null;
    protected _selector: DisplayNode | null = null;
    protected _clickBtn: UIButton | null = null;
    private _id?: ItemDefine;
    private _res?: AssetModule;

    get ItemId() {
        return this._id;
    }

    /** Where the bar puts its mark when this item is chosen. */
    get SelectorGroup() {
        if (!this._selector) throw new Error(`${this.Node.Name} has no place for the mark`);
        return this._selector;
    }

    SetContent(item: Item, res: AssetModule) {
        this._id = item.ID;
        this.Node.Name = `ITEM_${item.ID}`;
        this._res = res;
        this.SelectorGroup.Active = ItemDataMgr.Instance.IsSelected(item.ID);
        const icon = this._icon;
        if (!icon) return;
        // Nobody sees an empty slot.
        this.Node.Opacity = 0;
        icon.SetSprite(res, item.Icon, () => {
            this.Node.Opacity = 255;
        });
    }

    override OnEnable() {
        this._clickBtn?.Node.On(UIButton.EventClick, this.OnClick, this);
    }

    override OnDisable() {
        this._clickBtn?.Node.Off(UIButton.EventClick, this.OnClick, this);
        if (this._res) this._icon?.Recycle(this._res);
    }

    private OnClick() {
        if (this._id !== undefined) EventSingle.Instance.Dispatch(EventDefine.ITEM_SELECTED, this._id);
    }
}
