import type { C4LingRoom_W2HandcartModel } from '#models';
import { C4, C4Ctrl, DefineView, UIKeys } from '../C4';

/** 绫花's trolley from near. She opens it by touch: pearls, as on her hair clips. */
export class C4LingRoom_W2HandcartCtrl extends C4Ctrl<C4LingRoom_W2HandcartModel> {
    OnShow() {
        const { ClickLockCmp } = this.ViewModel;
        this.OnSignal(ClickLockCmp.OnKeysChanged, () => C4.Sound('PorcelainButtonSinks'));
        this.OnCode(ClickLockCmp, C4.Progress, 'HandcartPwds', {
            answer: 'C4_HANDCART_ID',
            opens: 'LINGROOM_HANDCART_UNLOCKED',
            sound: 'TrolleyOpens',
            wrong: () => this.StaysShut(ClickLockCmp, 'TrolleyWantsPearls'),
        });
        this.OnFlag('LINGROOM_HANDCART_UNLOCKED', () => C4.Tip('TrolleyTrustsFingers'));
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
}

export const C4LingRoom_W2Handcart = DefineView(UIKeys.C4LingRoom_W2Handcart, C4LingRoom_W2HandcartCtrl);
