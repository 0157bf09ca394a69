import type { C5Office_W2CarpetPopupModel } from '#models';
import { C5, C5Ctrl, DefineView, UIKeys } from '../C5';

/** The carpet from near, and what was swept under it. */
export class C5Office_W2CarpetPopupCtrl extends C5Ctrl<C5Office_W2CarpetPopupModel> {
    OnShow() {
        this.ViewModel.CarpetSwitch.State = false;
        this.OnClick('ScrewBtn', () => C5.Pick('Screw'));
        this.OnClick('CrossesBtn', () => C5.Tip('CrossesUnderRug'));
        this.OnClick('CloseBtn', this.Close);
        this.Draw(this.Refresh);
    }

    private Refresh() {
        this.ViewModel.ScrewBtn.Node.Active = !C5.Picked('Screw');
    }
}

export const C5Office_W2CarpetPopup = DefineView(UIKeys.C5Office_W2CarpetPopup, C5Office_W2CarpetPopupCtrl);
