import type { C1RecordingStudio_W2DrawerModel } from '#models';
import { LockTime } from '../../ChapterCtrl';
import { C1, C1Ctrl, DefineView, UIKeys } from '../C1';

/** The cabinet's drawer from near: a lock of four letters, and a detector in it. */
export class C1RecordingStudio_W2DrawerCtrl extends C1Ctrl<C1RecordingStudio_W2DrawerModel> {
    OnShow() {
        this.OnLock(this.ViewModel.LockOff, [0, 0, 0, 0], () => this.CheckSoon(this.Check));
        this.OnClick('DetectorBtn', () => C1.Pick('SignalDetector'));
        this.Draw(this.Refresh);
        this.OnFlag('W6_DARWER_VALIDATE_COMPLETED', this.SlideOut);
    }

    private Check() {
        if (C1.Fits('DRAWER_PASSWORD_ID', this.ViewModel.LockOff.Result)) C1.Add('W6_DARWER_VALIDATE_COMPLETED');
    }

    private Refresh() {
        const { LockSwitch, DetectorBtn } = this.ViewModel;
        LockSwitch.State = C1.Has('W6_DARWER_VALIDATE_COMPLETED');
        DetectorBtn.Node.Active = !C1.Picked('SignalDetector');
    }

    private SlideOut() {
        C1.Sound('StudioDrawerOpens');
        this.ViewModel.Tray.Play('open');
        // No tap that was meant for the wheels takes what lies behind them.
        this.HoldInput(LockTime);
    }
}

export const C1RecordingStudio_W2Drawer = DefineView(UIKeys.C1RecordingStudio_W2Drawer, C1RecordingStudio_W2DrawerCtrl);
