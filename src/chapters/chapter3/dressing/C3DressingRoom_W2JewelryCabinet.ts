import type { C3DressingRoom_W2JewelryCabinetModel } from '#models';
import { C3, C3Ctrl, DefineView, UIKeys } from '../C3';

/** The jewellery cabinet from near: three scents, and two chains behind its door. */
export class C3DressingRoom_W2JewelryCabinetCtrl extends C3Ctrl<C3DressingRoom_W2JewelryCabinetModel> {
    OnShow() {
        this.OnClick('NecklessBtn', () => C3.Pick('StarChain'));
        this.OnClick('UselessNecklessBtn', () => C3.Tip('DesignHasNoPearls'));
        this.OnCode(this.ViewModel.UIClickLock, C3.Progress, 'DressingJewelryPwd', {
            answer: 'C3_DRESSING_W2_JEWELRY_CABINET_ID',
            opens: 'DRESSING_JEWELRY_CABINET_UNLOCK',
            sound: 'JewelCabinetOpens',
        });
        this.Draw(this.Refresh);
    }

    private Refresh() {
        const { CabinetSwitch, NecklessBtn } = this.ViewModel;
        CabinetSwitch.State = C3.Has('DRESSING_JEWELRY_CABINET_UNLOCK');
        NecklessBtn.Node.Active = !C3.Picked('StarChain');
    }
}

export const C3DressingRoom_W2JewelryCabinet = DefineView(
    UIKeys.C3DressingRoom_W2JewelryCabinet,
    C3DressingRoom_W2JewelryCabinetCtrl,
);
