import type { C4LingRoom_W2DrawerModel } from '#models';
import { UIDragLoopAndChetLock } from '../../../widgets/locks/UIDragLoopAndChetLock';
import { C4, C4Ctrl, DefineView, UIKeys } from '../C4';

/** 绫花's drawer from near: four drums with colours, four figures, and the serum that the shelf lacks. */
export class C4LingRoom_W2DrawerCtrl extends C4Ctrl<C4LingRoom_W2DrawerModel> {
    OnShow() {
        const { Locked } = this.ViewModel;
        Locked.Setup(C4.Progress.DrawerColorPwds, C4.Progress.DrawerNumPwds);
        this.OnNode(Locked.Node, UIDragLoopAndChetLock.EventType.Password_State_Changed, this.OnTurned);
        this.OnClick('HandleBtn', () => C4.Tip('HandleIsClimbingFrame'));
        this.OnClick('BottleBtn', () => C4.Pick('FaceSerum'));
        this.OnClick('MaskBtn', this.Close);
        this.Draw(this.Refresh);
        this.CheckSoon(this.TryOpen);
    }

    private Refresh() {
        const { Locked, UnlockedNode, BottleBtn } = this.ViewModel;
        UnlockedNode.Active = C4.Has('LINGROOM_DRAWER_UNLOCKED');
        Locked.Node.Active = !UnlockedNode.Active;
        BottleBtn.Node.Active = !C4.Picked('FaceSerum');
    }

    private OnTurned() {
        const [colours, figures] = this.ViewModel.Locked.Indexs;
        if (colours.join() !== C4.Progress.DrawerColorPwds.join()) C4.Sound('NumberWheelTurns');
        C4.Progress.DrawerColorPwds = colours;
        C4.Progress.DrawerNumPwds = figures;
        this.CheckSoon(this.TryOpen);
    }

    private TryOpen() {
        const [colours, figures] = this.ViewModel.Locked.Indexs;
        const isRight =
            C4.Fits('C4_LINGROOM_W2_DRAWER_COLOR_ID', colours.join('')) &&
            C4.Fits('C4_LINGROOM_W2_DRAWER_NUMBER_ID', figures.join(''));
        if (!isRight || C4.Has('LINGROOM_DRAWER_UNLOCKED')) return;
        C4.Sound('ToyDrawerOpens');
        C4.Add('LINGROOM_DRAWER_UNLOCKED');
    }
}

export const C4LingRoom_W2Drawer = DefineView(UIKeys.C4LingRoom_W2Drawer, C4LingRoom_W2DrawerCtrl);
