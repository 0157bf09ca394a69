import { BaseBusiness } from '../../core/BaseBusiness';
import { EventDefine } from '../../core/EventDefine';
import { EventSingle } from '../../core/EventSingle';
import type { ItemDefine } from '../../data/ItemDefine';
import { ItemDataMgr } from '../../state/ItemDataMgr';
import { UIKeys } from '../../view/UIKeys';
import type { ItemDetailIntent } from './ItemDetailsView';
import { ItemState } from './ItemService';

/** Chooses items in the bar, one at a time, and shows closely what was just picked up. For every chapter's scene. */
export class ItemBusiness extends BaseBusiness {
    override OnEnable() {
        this.Listen(EventDefine.ITEM_SELECTED, this.OnSelected);
        this.Listen(EventDefine.ITEMS_CHANGED, this.OnChanged);
        // The first find is shown at once.
        this.Context.UI.PreloadAsync(UIKeys.ItemDetailsView);
    }

    /** The second tap on an item puts it back. */
    private OnSelected(id: ItemDefine) {
        const items = ItemDataMgr.Instance;
        const before = items.SelectedId;
        if (before === id) items.UnselectItem();
        else items.SelectedItemById(id);
        EventSingle.Instance.Dispatch(EventDefine.ITEM_SELECTED_RESULT, before, items.SelectedId);
    }

    private OnChanged(id: ItemDefine, state: ItemState) {
        if (state !== ItemState.PICKUP || !ItemDataMgr.Instance.Has(id)) return;
        const intent: ItemDetailIntent = { ItemId: id, IsPicked: true };
        this.Context.UI.OpenAsync(UIKeys.ItemDetailsView, intent);
    }
}
