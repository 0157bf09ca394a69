import type { C3DressingRoom_W1MakeUpBoxModel } from '#models';
import { C3, C3Ctrl, DefineView, UIKeys } from '../C3';

/** The make-up case from near: three figures, and in it what shows a fingerprint. */
export class C3DressingRoom_W1MakeUpBoxCtrl extends C3Ctrl<C3DressingRoom_W1MakeUpBoxModel> {
    OnShow() {
        const { UIClickLock } = this.ViewModel;
        this.OnClick('BrushBtn', () => C3.Pick('MakeupBrush'));
        this.OnClick('LoosePowderBtn', () => C3.Pick('FacePowder'));
        this.OnClick('OtherMakeUpBtn', this.OnOthers);
        this.OnClick('TipBtn', () => C3.Tip('BoxShowsSmallCup'));
        this.OnLock(UIClickLock, C3.Progress.DressingMakeUpBoxPwd, this.OnTurned);
        this.Draw(this.Refresh);
    }

    private Refresh() {
        const { BoxSwitch, BrushBtn, LoosePowderBtn, UIClickLock } = this.ViewModel;
        BoxSwitch.State = C3.Has('DRESSING_MAKEUP_BOX_UNLOCK');
        UIClickLock.Interactive = !BoxSwitch.State;
        BrushBtn.Node.Active = !C3.Picked('MakeupBrush');
        LoosePowderBtn.Node.Active = !C3.Picked('FacePowder');
    }

    private OnOthers() {
        C3.Tip(C3.Has('DRESSING_MAKEUP_BOX_UNLOCK') ? 'LipstickStaysHere' : 'MakeupIsTrendy');
    }

    private OnTurned(_: string, positions: readonly number[]) {
        C3.Progress.DressingMakeUpBoxPwd = positions;
        this.CheckSoon(this.TryOpen);
    }

    private TryOpen() {
        const { Result } = this.ViewModel.UIClickLock;
        if (C3.Has('DRESSING_MAKEUP_BOX_UNLOCK') || !C3.Fits('C3_DRESSING_W1_MAKEUP_BOX_ID', Result)) return;
        C3.Sound('BeautyBoxOpens');
        C3.Add('DRESSING_MAKEUP_BOX_UNLOCK');
    }
}

export const C3DressingRoom_W1MakeUpBox = DefineView(UIKeys.C3DressingRoom_W1MakeUpBox, C3DressingRoom_W1MakeUpBoxCtrl);
