import type { C2AnRoom_W1BoxLockModel } from '#models';
import { C2, C2Ctrl, DefineView, UIKeys } from '../C2';

/** The small box with the mountain from near: three figures, and a triangle in it. */
export class C2AnRoom_W1BoxLockCtrl extends C2Ctrl<C2AnRoom_W1BoxLockModel> {
    OnShow() {
        const { ClickLock } = this.ViewModel;
        ClickLock.Interactive = true;
        this.OnLock(ClickLock, C2.Progress.TriangleBoxPassword, this.OnTurned);
        this.OnClick('TriangleItemBtn', () => C2.Pick('MountainBoxTriangle'));
        this.OnClick('CloseBtn', this.Close);
        this.Draw(this.Refresh);
    }

    private Refresh() {
        const { BoxSwitch, TriangleItemBtn } = this.ViewModel;
        BoxSwitch.State = C2.Has('HAS_UNLOCK_ANW1_BOX');
        TriangleItemBtn.Node.Active = !C2.Picked('MountainBoxTriangle');
    }

    private OnTurned(_: string, positions: readonly number[]) {
        C2.Progress.TriangleBoxPassword = positions;
        this.CheckSoon(this.TryOpen);
    }

    private TryOpen() {
        const { ClickLock } = this.ViewModel;
        if (C2.Has('HAS_UNLOCK_ANW1_BOX') || !C2.Fits('C2_ANW1_TRIANGLEBOX_ID', ClickLock.Result)) return;
        ClickLock.Interactive = false;
        C2.Sound('SmallBoxOpens');
        C2.Add('HAS_UNLOCK_ANW1_BOX');
    }
}

export const C2AnRoom_W1BoxLock = DefineView(UIKeys.C2AnRoom_W1BoxLock, C2AnRoom_W1BoxLockCtrl);
