import type { C2PracticeRoom_W1DrugModel } from '#models';
import { Items } from '#names';
import { CommonBit, CommonBitMgr } from '../../../state/CommonBitMgr';
import { ItemDataMgr } from '../../../state/ItemDataMgr';
import { UIAnimation } from '../../../widgets/movements/UIAnimation';
import { C2, C2Ctrl, DefineView, UIKeys } from '../C2';
import { medicines, RightMedicine } from './Medicines';

/** From the middle of one medicine to the next. */
const CellWidth = 280;

/** Which medicine does 安婕 need? One touch chooses, a second one gives it to her. */
export class C2PracticeRoom_W1DrugCtrl extends C2Ctrl<C2PracticeRoom_W1DrugModel> {
    /** None at first: the game must not seem to propose one. */
    private _chosen = -1;

    OnShow() {
        CommonBitMgr.Instance.Set(this, CommonBit.LEFT_GROUP, CommonBit.MAP);
        const found = medicines.filter((medicine) => C2.Picked(medicine));
        for (const [place, cell] of this.Cells.entries()) {
            const medicine = medicines[place] ?? RightMedicine;
            cell.Node.Active = found.includes(medicine);
            if (!cell.Node.Active) continue;
            cell.Node.X = (found.indexOf(medicine) - (found.length - 1) / 2) * CellWidth;
            const item = ItemDataMgr.Instance.GetItemById(Items[medicine]);
            if (item) cell.Icon.SetSprite(this.Context.Res, item.Icon);
            this.OnNode(cell.Button.Node, cell.Button.ClickEvent, () => this.OnCell(place));
        }
        this.OnNode(this.ViewModel.Take.Node, UIAnimation.EventFinished, this.Give);
        this._chosen = -1;
        this.ViewModel.Selector.Node.Active = false;
    }

    OnHide() {
        this.ViewModel.Take.Stop();
        CommonBitMgr.Instance.Recover(this);
    }

    private get Cells() {
        const { Cell0, Cell0Btn, Cell0Icon, Cell1, Cell1Btn, Cell1Icon } = this.ViewModel;
        const { Cell2, Cell2Btn, Cell2Icon, Cell3, Cell3Btn, Cell3Icon } = this.ViewModel;
        return [
            { Node: Cell0, Button: Cell0Btn, Icon: Cell0Icon },
            { Node: Cell1, Button: Cell1Btn, Icon: Cell1Icon },
            { Node: Cell2, Button: Cell2Btn, Icon: Cell2Icon },
            { Node: Cell3, Button: Cell3Btn, Icon: Cell3Icon },
        ];
    }

    private OnCell(place: number) {
        const { Take } = this.ViewModel;
        if (place !== this._chosen) this.Choose(place);
        else if (!Take.IsPlaying) Take.Play('animation2');
    }

    private Choose(place: number) {
        const { Selector, Take } = this.ViewModel;
        this._chosen = place;
        Selector.Node.Active = true;
        Take.Stop();
        for (const [other, cell] of this.Cells.entries()) {
            cell.Icon.Node.Scale = other === place ? 1 : 0.8;
            if (other !== place) continue;
            Selector.Node.X = cell.Node.X;
            Take.Node.X = cell.Node.X;
        }
    }

    private Give() {
        if (medicines[this._chosen] === RightMedicine) {
            C2.Raise('C2_PW1_SELECT_DRUG');
            return;
        }
        C2.Tip('MedicineIsWrong');
        C2.LoseHeart('WrongMedicine');
    }
}

export const C2PracticeRoom_W1Drug = DefineView(UIKeys.C2PracticeRoom_W1Drug, C2PracticeRoom_W1DrugCtrl);
