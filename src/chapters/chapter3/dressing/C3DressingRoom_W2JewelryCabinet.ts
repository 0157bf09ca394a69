import type { C3DressingRoom_W2JewelryCabinetModel } from '#models';
import { C3, C3Ctrl, DefineView, UIKeys } from '../C3';

/** The jewellery cabinet from near: three scents, and two chains behind its door. */
export class C3DressingRoom_W2JewelryCabinetCtrl extends C3Ctrl<C3DressingRoom_W2JewelryCabinetModel> {
    OnShow() {
        const { UIClickLock } = this.ViewModel;
        this.OnClick('NecklessBtn', () => C3.Pick('StarChain'));
        this.OnClick('UselessNecklessBtn', () => C3.Tip('DesignHasNoPearls'));
        this.OnLock(UIClickLock, C3.Progress.DressingJewelryPwd, this.OnTurned);
        this.Draw(this.Refresh);
    }

    private Refresh() {
        const { CabinetSwitch, NecklessBtn, UIClickLock } = this.ViewModel;
        CabinetSwitch.State = C3.Has('DRESSING_JEWELRY_CABINET_UNLOCK');
        UIClickLock.Interactive = !CabinetSwitch.State;
        NecklessBtn.Node.Active = !C3.Picked('StarChain');
    }

    private OnTurned(_: string, positions: readonly number[]) {
        C3.Progress.DressingJewelryPwd = positions;
        this.CheckSoon(this.TryOpen);
    }

    private TryOpen() {
        const { Result } = this.ViewModel.UIClickLock;
        if (C3.Has('DRESSING_JEWELRY_CABINET_UNLOCK') || !C3.Fits('C3_DRESSING_W2_JEWELRY_CABINET_ID', Result)) return;
        C3.Sound('JewelCabinetOpens');
        C3.Add('DRESSING_JEWELRY_CABINET_UNLOCK');
    }
}

export const C3DressingRoom_W2JewelryCabinet = DefineView(
    UIKeys.C3DressingRoom_W2JewelryCabinet,
    C3DressingRoom_W2JewelryCabinetCtrl,
);
