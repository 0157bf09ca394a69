import type { C2PracticeRoom_W2SofaLockModel } from '#models';
import { C2, C2Ctrl, DefineView, UIKeys } from '../C2';

/** The sofa's lock from near: three colours, each with a figure. */
export class C2PracticeRoom_W2SofaLockCtrl extends C2Ctrl<C2PracticeRoom_W2SofaLockModel> {
    OnShow() {
        const { ClickLock } = this.ViewModel;
        ClickLock.Interactive = true;
        this.OnLock(ClickLock, C2.Progress.SofaPassword, this.OnTurned);
        this.OnClick('QLMMaskBtn', this.Close);
    }

    private OnTurned(_: string, positions: readonly number[]) {
        C2.Progress.SofaPassword = positions;
        this.CheckSoon(this.TryOpen);
    }

    private TryOpen() {
        const { ClickLock } = this.ViewModel;
        if (C2.Has('W2_SOFA_LOCK_UNLOCK') || !C2.Fits('C2_PRAW2_SOFA_PASSWORD_ID', ClickLock.Result)) return;
        ClickLock.Interactive = false;
        C2.Sound('LidFoldsUp');
        C2.Add('W2_SOFA_LOCK_UNLOCK');
        this.Close();
    }
}

export const C2PracticeRoom_W2SofaLock = DefineView(UIKeys.C2PracticeRoom_W2SofaLock, C2PracticeRoom_W2SofaLockCtrl);
