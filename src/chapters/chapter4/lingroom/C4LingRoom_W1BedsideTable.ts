import type { C4LingRoom_W1BedsideTableModel } from '#models';
import { Nudge } from '../../../engine/Guise';
import { C4, C4Ctrl, DefineView, UIKeys } from '../C4';

/** 绫花's bedside table from near: a keyhole, and behind it a laser pen. */
export class C4LingRoom_W1BedsideTableCtrl extends C4Ctrl<C4LingRoom_W1BedsideTableModel> {
    OnShow() {
        this.OnClick('MaskBtn', this.Close);
        this.OnClick('LockBtn', this.OnKeyhole);
        this.OnClick('LaserPenBtn', () => C4.Pick('LaserPointer'));
        this.Draw(this.Refresh);
    }

    OnHide() {
        this.ViewModel.KeyHoleGroup.Stop();
    }

    private Refresh() {
        const { LockNode, UnlockNode, KeyNode, LaserPenBtn } = this.ViewModel;
        const isOpen = C4.Has('LINGROOM_BEDSIDETABLE_UNLOCKED') && !this.IsMoving;
        KeyNode.Active = C4.Has('LINGROOM_BEDSIDETABLE_UNLOCKED');
        LockNode.Node.Active = !isOpen;
        UnlockNode.Active = isOpen;
        LaserPenBtn.Node.Active = !C4.Picked('LaserPointer');
    }

    private OnKeyhole() {
        const { KeyHoleGroup } = this.ViewModel;
        if (this.IsMoving) return;
        if (!C4.UseSelected('BedsideTableKey')) {
            C4.Sound('BedsideTableIsLocked');
            Nudge(KeyHoleGroup.Node, { X: 4 });
            return;
        }
        C4.Sound('BedsideTableUnlocks');
        C4.Add('LINGROOM_BEDSIDETABLE_UNLOCKED');
        KeyHoleGroup.Play('unlock');
        this.Perform(this.After(KeyHoleGroup.Length('unlock')));
    }
}

export const C4LingRoom_W1BedsideTable = DefineView(UIKeys.C4LingRoom_W1BedsideTable, C4LingRoom_W1BedsideTableCtrl);
