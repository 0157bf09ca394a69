import type { ItemDetailPopupViewModel } from '#models';
import type { ItemDefine } from '#numbers';
import { ItemDetailTableRepository } from '../../../data/tables/ItemTables';
import { DefineView } from '../../../view/DefineView';
import { UIBaseCtrl } from '../../../view/UIBaseCtrl';
import { UIKeys } from '../../../view/UIKeys';
import { Exhibit } from '../../../widgets/pictures/Exhibit';

const Room = { Width: 1060, Height: 600 };

/** An item on which there is something to read, as large as the screen allows. */
export class ItemDetailPopupViewCtrl extends UIBaseCtrl<ItemDetailPopupViewModel> {
    private readonly _exhibit = new Exhibit(this.ViewModel.ItemDetailSprite, this.Context.Res);

    OnShow(id: ItemDefine) {
        for (const way of ['MaskCloseBtn', 'CloseBtn'] as const) {
            this.OnClick(way, this.Close);
        }
        const row = ItemDetailTableRepository.Instance.GetByPk(id);
        if (row) this._exhibit.Show(row.PaperPath, Room);
    }
}

export const ItemDetailPopupView = DefineView(UIKeys.ItemDetailPopupView, ItemDetailPopupViewCtrl);
