import type { C4LingRoom_W1PencilCaseModel } from '#models';
import { C4, C4Ctrl, DefineView, UIKeys } from '../C4';

/** 绫花's pencil case from near: three lengths, and a pair of compasses in it. */
export class C4LingRoom_W1PencilCaseCtrl extends C4Ctrl<C4LingRoom_W1PencilCaseModel> {
    OnShow() {
        const { ClickLockGroup } = this.ViewModel;
        ClickLockGroup.Interactive = true;
        this.OnClick('MaskBtn', this.Close);
        this.OnClick('CompassesBtn', () => C4.Pick('Compasses'));
        this.OnSeen('Compasses', this.LetRest);
        this.OnSignal(ClickLockGroup.OnKeysChanged, () => C4.Sound('BrassSignClicks'));
        this.OnLock(ClickLockGroup, C4.Progress.PencilCasePwds, this.OnTurned);
        this.Draw(this.Refresh);
        this.LetRest();
    }

    private Refresh() {
        const { LockNode, UnlockedNode, CompassesBtn } = this.ViewModel;
        LockNode.Node.Active = !C4.Has('LINGROOM_PENCILCASE_UNLOCKED');
        UnlockedNode.Node.Active = !LockNode.Node.Active;
        CompassesBtn.Node.Active = !C4.Picked('Compasses');
    }

    /** Whoever has guessed the station needs no compasses, and does not carry them about. */
    private LetRest() {
        if (!C4.Has('LINGROOM_POWER_CONNECTED')) return;
        if (C4.Picked('Compasses')) C4.Use('Compasses');
        C4.Tip('CompassesCanRest');
    }

    private OnTurned(_: string, positions: readonly number[]) {
        C4.Progress.PencilCasePwds = positions;
        this.CheckSoon(this.TryOpen);
    }

    /** Its zip is heard whenever one comes back to the open case. */
    private TryOpen() {
        const { ClickLockGroup } = this.ViewModel;
        if (!C4.Fits('C4_PENCIL_CASE_ID', ClickLockGroup.Result)) {
            this.StaysShut(ClickLockGroup, 'CaseWantsLengths');
            return;
        }
        ClickLockGroup.Interactive = false;
        C4.Sound('SmallLockOpens');
        C4.Add('LINGROOM_PENCILCASE_UNLOCKED');
    }
}

export const C4LingRoom_W1PencilCase = DefineView(UIKeys.C4LingRoom_W1PencilCase, C4LingRoom_W1PencilCaseCtrl);
