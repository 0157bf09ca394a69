import type { ItemDetailPopupViewModel } from '#models';
import type { ItemDefine } from '#numbers';
import { ItemDetailTableRepository } from '../../../data/tables/ItemTables';
import { DefineView } from '../../../view/DefineView';
import { UIBaseCtrl } from '../../../view/UIBaseCtrl';
import { UIKeys } from '../../../view/UIKeys';

/** An item on which there is something to read, as large as the screen allows. */
export class ItemDetailPopupViewCtrl extends UIBaseCtrl<ItemDetailPopupViewModel> {
    OnShow(id: ItemDefine) {
        const { ItemDetailSprite: picture } = this.ViewModel;
        for (const way of ['MaskCloseBtn', 'CloseBtn'] as const) {
            this.OnClick(way, this.Close);
        }
        picture.Node.Active = false;
        const row = ItemDetailTableRepository.Instance.GetByPk(id);
        if (!row) return;
        picture.SetSprite(this.Context.Res, row.PaperPath, () => {
            picture.Node.Active = true;
        });
    }

    OnHide() {
        this.ViewModel.ItemDetailSprite.Recycle(this.Context.Res);
    }
}

export const ItemDetailPopupView = DefineView(UIKeys.ItemDetailPopupView, ItemDetailPopupViewCtrl);
