import type { C3FangRoom_W2CabinetModel } from '#models';
import { C3, C3Ctrl, DefineView, UIKeys } from '../C3';

/** The cabinet with the bitten leaf from near: six figures, as a caterpillar has eaten them. */
export class C3FangRoom_W2CabinetCtrl extends C3Ctrl<C3FangRoom_W2CabinetModel> {
    OnShow() {
        this.OnCode(this.ViewModel.UIClickLock, C3.Progress, 'CurrentCabinetPwd', {
            answer: 'C3_FANGROOM_W2_CABINET_ID',
            opens: 'FANGROOM_W2_CABINET_HAS_UNLOCKED',
            sound: 'LeafCabinetOpens',
        });
        this.OnClick('ComponentBtn', () => C3.Pick('PipeJoint'));
        this.OnClick('ManualBtn', () => C3.ShowPicture('FangRoomW2Manual', { needFrame: true }));
        this.Draw(this.Refresh);
    }

    private Refresh() {
        const { CabinetSwitch, ComponentBtn } = this.ViewModel;
        CabinetSwitch.State = C3.Has('FANGROOM_W2_CABINET_HAS_UNLOCKED');
        ComponentBtn.Node.Active = !C3.Picked('PipeJoint');
    }
}

export const C3FangRoom_W2Cabinet = DefineView(UIKeys.C3FangRoom_W2Cabinet, C3FangRoom_W2CabinetCtrl);
