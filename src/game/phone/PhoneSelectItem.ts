import type { ItemDefine } from '#numbers';
import { EventDefine } from '../../core/events/EventDefine';
import { EventSingle } from '../../core/events/EventSingle';
import type { DisplayNode } from '../../engine/DisplayNode';
import type { AssetModule } from '../../res/AssetModule';
import { UIButton } from '../../widgets/buttons/UIButton';
import { UIFixedReuseListItem } from '../../widgets/lists/UIFixedReuseListItem';
import type { UISpriteRadioExt } from '../../widgets/pictures/UISpriteRadioExt';

/** An item that may be posted, chosen or not. */
export class PhoneSelectItem extends UIFixedReuseListItem {
    protected _select: DisplayNode | null = null;
    protected _normal: DisplayNode | null = null;
    protected _selectCheck: DisplayNode | null = null;
    protected _normalCheck: DisplayNode | null = null;
    protected _icon: UISpriteRadioExt | null = null;
    protected _selectBtn: UIButton | null = null;
    private _id?: ItemDefine;
    private _isSelected = false;

    Fill(id: ItemDefine, selection: readonly ItemDefine[], icon: string, res: AssetModule) {
        if (id !== this._id || !this._icon?.Frame) {
            this._icon?.Recycle(res);
            this._icon?.SetSprite(res, icon);
        }
        this._id = id;
        this.Node.Name = `ITEM_${id}`;
        this.ShowSelection(selection);
    }

    ShowSelection(selection: readonly ItemDefine[]) {
        this.ShowSelected(selection.some((id) => id === this._id));
    }

    override OnEnable() {
        this._selectBtn?.Node.On(UIButton.EventClick, this.TurnOver, this);
    }

    override OnDisable() {
        this._selectBtn?.Node.Off(UIButton.EventClick, this.TurnOver, this);
    }

    private TurnOver() {
        this.ShowSelected(!this._isSelected);
        if (this._id !== undefined) {
            EventSingle.Instance.Dispatch(EventDefine.PHONE_CHAT_SELECT_ITEM, this._id, this._isSelected);
        }
    }

    private ShowSelected(isSelected: boolean) {
        this._isSelected = isSelected;
        for (const node of [this._select, this._selectCheck]) if (node) node.Active = isSelected;
        for (const node of [this._normal, this._normalCheck]) if (node) node.Active = !isSelected;
    }
}
