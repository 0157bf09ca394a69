import type { C3FangRoom_W3RepairBoxModel } from '#models';
import { C3, C3Ctrl, DefineView, UIKeys } from '../C3';

/** The box with what guitars need from near. It opens to a tune that can be spelt. */
export class C3FangRoom_W3RepairBoxCtrl extends C3Ctrl<C3FangRoom_W3RepairBoxModel> {
    OnShow() {
        this.OnCode(this.ViewModel.UIClickLock, C3.Progress, 'RepairBoxPwd', {
            answer: 'C3_FANGROOM_W3_REPAIR_BOX_ID',
            opens: 'FANGROOM_W3_REPAIR_BOX_HAS_UNLOCKED',
            sound: 'LidFoldsUp',
        });
        this.OnClick('WrenchBtn', () => C3.Pick('GuitarWrench'));
        this.OnClick('LockBtn', () => C3.Tip('ToolboxIsLocked'));
        this.OnClick('UselessBtn', () => C3.Tip('ScrewsAreUseless'));
        this.Draw(this.Refresh);
    }

    private Refresh() {
        const { BoxSwitch, WrenchBtn } = this.ViewModel;
        BoxSwitch.State = C3.Has('FANGROOM_W3_REPAIR_BOX_HAS_UNLOCKED');
        WrenchBtn.Node.Active = !C3.Picked('GuitarWrench');
    }
}

export const C3FangRoom_W3RepairBox = DefineView(UIKeys.C3FangRoom_W3RepairBox, C3FangRoom_W3RepairBoxCtrl);
