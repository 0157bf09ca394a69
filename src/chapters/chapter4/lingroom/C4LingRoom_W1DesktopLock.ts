import type { C4LingRoom_W1DesktopLockModel } from '#models';
import { UIDragScrollLock } from '../../../widgets/locks/UIDragScrollLock';
import { C4, C4Ctrl, DefineView, UIKeys } from '../C4';

/** The lock of 绫花's desk from near: four wheels, in the colours of the cards that are left over. */
export class C4LingRoom_W1DesktopLockCtrl extends C4Ctrl<C4LingRoom_W1DesktopLockModel> {
    OnShow() {
        const { DragScrollLock } = this.ViewModel;
        DragScrollLock.SetKeyValues(C4.Progress.DesktopLockPwds);
        this.OnClick('MaskBtn', this.Close);
        this.OnNode(DragScrollLock.Node, UIDragScrollLock.EventType.Password, this.OnTurned);
        this.CheckSoon(this.TryOpen);
    }

    private OnTurned() {
        C4.Sound('NumberWheelTurns');
        C4.Progress.DesktopLockPwds = this.ViewModel.DragScrollLock.GetKeyValues();
        this.CheckSoon(this.TryOpen);
    }

    /** The drawer stands open when the lock is out of sight. */
    private TryOpen() {
        if (!C4.Fits('C4_LINGROOM_W1_DRAWER_ID', C4.Progress.DesktopLockPwds.join(''))) return;
        C4.Sound('BrassBarSlidesBack');
        C4.Add('LINGROOM_DESKTOP_DRAWER_UNLOCKED');
        C4.Add('LINGROOM_DESKTOP_DRAWER_OPENED');
        this.Close();
    }
}

export const C4LingRoom_W1DesktopLock = DefineView(UIKeys.C4LingRoom_W1DesktopLock, C4LingRoom_W1DesktopLockCtrl);
