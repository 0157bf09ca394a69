import type { ItemDefine } from '#numbers';
import { BaseBusiness } from '../../../core/BaseBusiness';
import { EventDefine } from '../../../core/events/EventDefine';
import { EventSingle } from '../../../core/events/EventSingle';
import { ItemDataMgr } from '../../../state/ItemDataMgr';
import { TIP } from '../../../view/Tip';
import { UIKeys } from '../../../view/UIKeys';
import { Chapters } from '../../flow/Chapters';
import type { ItemDetailIntent } from './ItemDetailsView';
import { ItemState } from './ItemService';

/** Chooses items in the bar, one at a time, and shows closely what was just picked up. For every chapter's scene. */
export class ItemBusiness extends BaseBusiness {
    /** The card on the screen is that of a thing just found. */
    private _isNewShown = false;

    override OnEnable() {
        this.Listen(EventDefine.ITEM_SELECTED, this.OnSelected);
        this.Listen(EventDefine.ITEMS_CHANGED, this.OnChanged);
        this.Listen(EventDefine.ITEM_DETAIL_CLOSE, () => {
            this._isNewShown = false;
        });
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
        this.AnswerPair(before, items.SelectedId);
    }

    private AnswerPair(...tried: readonly unknown[]) {
        const pairs = Chapters.Instance.Current?.pairs ?? [];
        const pair = pairs.find(([one, other]) => tried.includes(one) && tried.includes(other));
        if (pair) TIP(pair[2]);
    }

    private OnChanged(id: ItemDefine, state: ItemState) {
        if (state !== ItemState.PICKUP || !ItemDataMgr.Instance.Has(id)) return;
        const { UI } = this.Context;
        const intent: ItemDetailIntent = { ItemId: id, IsPicked: true };
        // Whoever just looks at an old thing sees the new one: the story may wait for its card to be put away.
        if (!this._isNewShown && UI.IsOpened(UIKeys.ItemDetailsView)) UI.Close(UIKeys.ItemDetailsView);
        this._isNewShown = true;
        UI.OpenAsync(UIKeys.ItemDetailsView, intent);
    }
}
