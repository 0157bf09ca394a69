import type { CommonLeftViewModel } from '#models';
import type { ItemDefine } from '#numbers';
import { EventDefine } from '../../../core/events/EventDefine';
import type { SpriteFrame } from '../../../engine/assets/Asset';
import { ItemDataMgr } from '../../../state/ItemDataMgr';
import { UIBaseCtrl } from '../../../view/UIBaseCtrl';

/** Holds the pictures of what is carried: slots that change places, or come back into sight, are never empty. */
export class ItemPicturesCtrl extends UIBaseCtrl<CommonLeftViewModel> {
    private readonly _held = new Map<ItemDefine, SpriteFrame>();

    OnShow() {
        this.Listen(EventDefine.ITEMS_CHANGED, this.HoldCarried);
        this.Listen(EventDefine.USE_RANGE_ITEM, this.HoldCarried);
        this.HoldCarried();
    }

    OnHide() {
        this.Keep([]);
    }

    private HoldCarried() {
        const { Items } = ItemDataMgr.Instance;
        this.Keep(Items);
        for (const id of Items) if (!this._held.has(id)) this.Load(id);
    }

    private Load(id: ItemDefine) {
        const item = ItemDataMgr.Instance.GetItemById(id);
        if (!item) return;
        this.Context.Res.LoadAsync(item.Icon, 'picture').Then((picture) => {
            if (this._held.has(id)) this.Context.Res.Recycle(picture);
            else this._held.set(id, picture);
        });
    }

    private Keep(items: readonly ItemDefine[]) {
        for (const [id, picture] of this._held) {
            if (items.includes(id)) continue;
            this.Context.Res.Recycle(picture);
            this._held.delete(id);
        }
    }
}
