import type { C4LingRoom_W2HandcartModel } from '#models';
import { C4, C4Ctrl, DefineView, UIKeys } from '../C4';

/** 绫花's trolley from near. She opens it by touch: pearls, as on her hair clips. */
export class C4LingRoom_W2HandcartCtrl extends C4Ctrl<C4LingRoom_W2HandcartModel> {
    OnShow() {
        const { ClickLockCmp } = this.ViewModel;
        this.OnSignal(ClickLockCmp.OnKeysChanged, () => C4.Sound('PorcelainButtonSinks'));
        this.OnLock(ClickLockCmp, C4.Progress.HandcartPwds, this.OnTurned);
        this.OnClick('ClipBtn', () => C4.Tip('ClipHasSisters'));
        this.OnClick('TubeBtn', () => C4.Pick('TestTubes'));
        this.Draw(this.Refresh);
    }

    private Refresh() {
        const { LockNode, UnlockNode, TubeBtn } = this.ViewModel;
        UnlockNode.Active = C4.Has('LINGROOM_HANDCART_UNLOCKED');
        LockNode.Active = !UnlockNode.Active;
        TubeBtn.Node.Active = !C4.Picked('TestTubes');
    }

    private OnTurned(_: string, positions: readonly number[]) {
        C4.Progress.HandcartPwds = positions;
        this.CheckSoon(this.TryOpen);
    }

    private TryOpen() {
        const { ClickLockCmp } = this.ViewModel;
        if (C4.Has('LINGROOM_HANDCART_UNLOCKED')) return;
        if (!C4.Fits('C4_HANDCART_ID', ClickLockCmp.Result)) {
            this.StaysShut(ClickLockCmp, 'TrolleyWantsPearls');
            return;
        }
        C4.Sound('TrolleyOpens');
        C4.Add('LINGROOM_HANDCART_UNLOCKED');
        C4.Tip('TrolleyTrustsFingers');
    }
}

export const C4LingRoom_W2Handcart = DefineView(UIKeys.C4LingRoom_W2Handcart, C4LingRoom_W2HandcartCtrl);
