import type { C1Bedchamber_W4DrawerModel } from '#models';
import { C1, C1Ctrl, DefineView, UIKeys } from '../C1';

type Drawer = 'DARWER_LEFT_OPENED' | 'DARWER_RIGHT_OPENED';

/** Two drawers under the bed, each with the lock of its own key. */
export class C1Bedchamber_W4DrawerCtrl extends C1Ctrl<C1Bedchamber_W4DrawerModel> {
    OnShow() {
        this.OnClick('LeftDrawerDefaultBtn', () => this.Open('LeftDrawerKey', 'DARWER_LEFT_OPENED'));
        this.OnClick('RightDrawerDefaultBtn', () => this.Open('RightDrawerKey', 'DARWER_RIGHT_OPENED'));
        this.OnClick('LeftDrawerOutBtn', () => this.PushIn('DARWER_LEFT_OPENED'));
        this.OnClick('RightDrawerOutBtn', () => this.PushIn('DARWER_RIGHT_OPENED'));
        this.OnClick('ToolBtn', () => C1.Pick('BrassKnuckles'));
        this.OnClick('LineBtn', () => C1.Pick('PowerCord'));
        this.OnClick('InstructionBtn', () => C1.OpenNear('C1Bedchamber_W4MistSpray'));
        this.OnClick('ThreadBtn', () => C1.Tip('ThreadIsCaught'));
        this.OnClick('SocksBtn', () => C1.Tip('SocksKeepWarm'));
        this.OnClick('BandBtn', () => C1.Tip('BandIsStretched'));
        this.OnUsed('LeftDrawerKey', () => this.Unlock('Left'));
        this.OnUsed('RightDrawerKey', () => this.Unlock('Right'));
        this.ViewModel.UnInputMask.Node.Active = false;
        this.TurnKeys();
        this.Draw(this.Refresh);
        this.OnFlag('DARWER_LEFT_OPENED', this.PullOut);
        this.OnFlag('DARWER_RIGHT_OPENED', this.PullOut);
    }

    /** Used keys stay in their locks, as they were turned. */
    private TurnKeys() {
        const { LeftKeyHoleAni, RightKeyHoleAni } = this.ViewModel;
        if (C1.Used('LeftDrawerKey')) LeftKeyHoleAni.Pose('turnLeft', LeftKeyHoleAni.Length('turnLeft'));
        if (C1.Used('RightDrawerKey')) RightKeyHoleAni.Pose('turnRight', RightKeyHoleAni.Length('turnRight'));
    }

    private Refresh() {
        const { LeftKey, RightKey, LeftDrawerOutBtn, RightDrawerOutBtn, ToolBtn, LineBtn, ThreadBtn } = this.ViewModel;
        LeftKey.Active = C1.Used('LeftDrawerKey');
        RightKey.Active = C1.Used('RightDrawerKey');
        ToolBtn.Node.Active = !C1.Picked('BrassKnuckles');
        LineBtn.Node.Active = !C1.Picked('PowerCord');
        if (this.IsTurning) return;
        LeftDrawerOutBtn.Node.Active = C1.Has('DARWER_LEFT_OPENED');
        RightDrawerOutBtn.Node.Active = C1.Has('DARWER_RIGHT_OPENED');
        ThreadBtn.Node.Active = !RightDrawerOutBtn.Node.Active;
    }

    /** The key is needed once, and stays in the lock. */
    private Open(key: 'LeftDrawerKey' | 'RightDrawerKey', drawer: Drawer) {
        if (C1.Used(key)) {
            C1.Add(drawer);
        } else if (C1.UseSelected(key)) {
            C1.Sound('DrawerUnlocks');
            C1.Add(drawer);
        } else {
            C1.Tip('CabinetIsLocked');
            C1.Sound('DrawerIsLocked');
        }
    }

    /** While a key turns, the drawers wait for it and nothing can be touched. */
    private get IsTurning() {
        return this.ViewModel.UnInputMask.Node.Active;
    }

    /** A drawer opens for the first time when its key has turned. */
    private Unlock(side: 'Left' | 'Right') {
        this.ViewModel[`${side}KeyHoleAni`].Play(`turn${side}`);
        this.ViewModel.UnInputMask.Node.Active = true;
        this.CheckSoon(() => {
            this.ViewModel.UnInputMask.Node.Active = false;
            this.Refresh();
            this.PullOut();
        });
    }

    private PullOut() {
        if (!this.IsTurning) C1.Sound('DrawerOpens');
    }

    private PushIn(drawer: Drawer) {
        C1.Sound('DrawerCloses');
        C1.Forget(drawer);
    }
}

export const C1Bedchamber_W4Drawer = DefineView(UIKeys.C1Bedchamber_W4Drawer, C1Bedchamber_W4DrawerCtrl);
