import type { C3DressingRoom_W1MakeUpBoxModel } from '#models';
import { C3, C3Ctrl, DefineView, UIKeys } from '../C3';

/** The make-up case from near: three figures, and in it what shows a fingerprint. */
export class C3DressingRoom_W1MakeUpBoxCtrl extends C3Ctrl<C3DressingRoom_W1MakeUpBoxModel> {
    OnShow() {
        this.OnClick('BrushBtn', () => C3.Pick('MakeupBrush'));
        this.OnClick('LoosePowderBtn', () => C3.Pick('FacePowder'));
        this.OnClick('OtherMakeUpBtn', this.OnOthers);
        this.OnClick('TipBtn', () => C3.Tip('BoxShowsSmallCup'));
        this.OnCode(this.ViewModel.UIClickLock, C3.Progress, 'DressingMakeUpBoxPwd', {
            answer: 'C3_DRESSING_W1_MAKEUP_BOX_ID',
            opens: 'DRESSING_MAKEUP_BOX_UNLOCK',
            sound: 'BeautyBoxOpens',
        });
        this.Draw(this.Refresh);
    }

    private Refresh() {
        const { BoxSwitch, BrushBtn, LoosePowderBtn } = this.ViewModel;
        BoxSwitch.State = C3.Has('DRESSING_MAKEUP_BOX_UNLOCK');
        BrushBtn.Node.Active = !C3.Picked('MakeupBrush');
        LoosePowderBtn.Node.Active = !C3.Picked('FacePowder');
    }

    private OnOthers() {
        C3.Tip(C3.Has('DRESSING_MAKEUP_BOX_UNLOCK') ? 'LipstickStaysHere' : 'MakeupIsTrendy');
    }
}

export const C3DressingRoom_W1MakeUpBox = DefineView(UIKeys.C3DressingRoom_W1MakeUpBox, C3DressingRoom_W1MakeUpBoxCtrl);
