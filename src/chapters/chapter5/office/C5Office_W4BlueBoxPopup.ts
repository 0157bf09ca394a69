import type { C5Office_W4BlueBoxPopupModel } from '#models';
import { SetItemButtonTransition } from '../../../widgets/buttons/UIButton';
import { LockTime } from '../../ChapterCtrl';
import { C5, C5Ctrl, DefineView, UIKeys } from '../C5';

/** Where the glass lid stands. */
const Lid = { shut: -40, open: 100 };
const RiseTime = 1.5;

/** The blue box from near: three of its nine studs, in the right order. */
export class C5Office_W4BlueBoxPopupCtrl extends C5Ctrl<C5Office_W4BlueBoxPopupModel> {
    OnShow() {
        this.OnRow(this.ViewModel.Buttons.Group, this.OnStud);
        this.OnClick('CoinBtn', this.OnCoin);
        this.OnClick('CloseBtn', this.Close);
        this.Draw(this.Refresh);
        this.Judge();
    }

    OnHide() {
        if (this.IsTried) this.StartOver();
    }

    /** Three studs are pressed, and the box is still shut. */
    private get IsTried() {
        return !C5.Has('HAS_UNLOCK_OFFICE_W4_BLUE_BOX') && !C5.Progress.W4BlueBoxButtonSelect.includes(-1);
    }

    private Refresh() {
        const { BoxSwitch, GlassNode, CoinBtn, CoinSpriteNode, Buttons } = this.ViewModel;
        const { FirstSelectNode, SecondSelectNode, ThirdSelectNode } = this.ViewModel;
        const isOpen = C5.Has('HAS_UNLOCK_OFFICE_W4_BLUE_BOX');
        BoxSwitch.State = isOpen;
        if (!this.IsMoving) GlassNode.Y = isOpen ? Lid.open : Lid.shut;
        CoinSpriteNode.Active = !C5.Picked('YellowButton');
        CoinBtn.Node.Active = !C5.Picked('YellowButton');
        SetItemButtonTransition(CoinBtn, isOpen);
        for (const [place, rings] of [FirstSelectNode, SecondSelectNode, ThirdSelectNode].entries()) {
            const stud = Buttons.Group[C5.Progress.W4BlueBoxButtonSelect[place] ?? -1]?.Node;
            rings.Active = stud !== undefined;
            const at = stud && rings.InParent(stud.ToWorld({ x: 0, y: 0 }));
            if (at) rings.MoveTo(at.x, at.y);
        }
    }

    private OnStud(stud: number) {
        if (C5.IsSelected('ChalkDust')) {
            C5.Tip('DustIsForGrooves');
            return;
        }
        const { W4BlueBoxButtonSelect: chosen } = C5.Progress;
        const place = chosen.indexOf(-1);
        if (place === -1 || chosen.includes(stud)) return;
        C5.Progress.W4BlueBoxButtonSelect = chosen.with(place, stud);
        this.Judge();
    }

    private Judge() {
        if (!this.IsTried) return;
        if (!C5.Fits('C5_OFFICE_W4_BLUE_BOX_ID', C5.Progress.W4BlueBoxButtonSelect.join(''))) {
            this.HoldInput(LockTime, this.StartOver);
            return;
        }
        C5.Sound('BlueBoxOpens');
        C5.Add('HAS_UNLOCK_OFFICE_W4_BLUE_BOX');
        this.Perform(this.Tween(this.ViewModel.GlassNode).To(RiseTime, { Y: Lid.open }, 'sineInOut'));
        this.HoldInput(RiseTime);
    }

    private StartOver() {
        C5.Progress.W4BlueBoxButtonSelect = [-1, -1, -1];
        C5.Tip('ButtonOrderIsWrong');
    }

    private OnCoin() {
        if (C5.Has('HAS_UNLOCK_OFFICE_W4_BLUE_BOX')) C5.Pick('YellowButton');
        else C5.Sound('GlassIsTouched');
    }
}

export const C5Office_W4BlueBoxPopup = DefineView(UIKeys.C5Office_W4BlueBoxPopup, C5Office_W4BlueBoxPopupCtrl);
