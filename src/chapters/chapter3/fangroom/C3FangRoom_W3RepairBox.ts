import type { C3FangRoom_W3RepairBoxModel } from '#models';
import { C3, C3Ctrl, DefineView, UIKeys } from '../C3';

/** The box with what guitars need from near. It opens to a tune that can be spelt. */
export class C3FangRoom_W3RepairBoxCtrl extends C3Ctrl<C3FangRoom_W3RepairBoxModel> {
    OnShow() {
        this.OnLock(this.ViewModel.UIClickLock, C3.Progress.RepairBoxPwd, this.OnTurned);
        this.OnClick('WrenchBtn', () => C3.Pick('GuitarWrench'));
        this.OnClick('LockBtn', () => C3.Tip('ToolboxIsLocked'));
        this.OnClick('UselessBtn', () => C3.Tip('ScrewsAreUseless'));
        this.Draw(this.Refresh);
    }

    private Refresh() {
        const { BoxSwitch, WrenchBtn, UIClickLock } = this.ViewModel;
        BoxSwitch.State = C3.Has('FANGROOM_W3_REPAIR_BOX_HAS_UNLOCKED');
        WrenchBtn.Node.Active = !C3.Picked('GuitarWrench');
        UIClickLock.Interactive = !C3.Has('FANGROOM_W3_REPAIR_BOX_HAS_UNLOCKED');
    }

    private OnTurned(_: string, positions: readonly number[]) {
        C3.Progress.RepairBoxPwd = positions;
        this.CheckSoon(this.TryOpen);
    }

    private TryOpen() {
        const { Result } = this.ViewModel.UIClickLock;
        if (C3.Has('FANGROOM_W3_REPAIR_BOX_HAS_UNLOCKED') || !C3.Fits('C3_FANGROOM_W3_REPAIR_BOX_ID', Result)) return;
        C3.Sound('LidFoldsUp');
        C3.Add('FANGROOM_W3_REPAIR_BOX_HAS_UNLOCKED');
    }
}

export const C3FangRoom_W3RepairBox = DefineView(UIKeys.C3FangRoom_W3RepairBox, C3FangRoom_W3RepairBoxCtrl);
