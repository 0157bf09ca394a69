import type { C3FangRoom_W2HandBookModel } from '#models';
import { C3, C3Ctrl, DefineView, UIKeys } from '../C3';

/** 方纺's journal from near. Its lock asks for an evening that she has not forgotten. */
export class C3FangRoom_W2HandBookCtrl extends C3Ctrl<C3FangRoom_W2HandBookModel> {
    OnShow() {
        this.OnLock(this.ViewModel.UIClickLock, C3.Progress.HandBookPwd, this.OnTurned);
        this.OnClick('BookBtn', () => C3.Tip('HandbookIsLocked'));
        this.OnClick('TipBtn', () => C3.Tip('HandbookAsksForDebut'));
        this.OnClick('CloseBtn', this.Close);
        this.Draw(this.Refresh);
    }

    private Refresh() {
        const { BookSwitch, UIClickLock } = this.ViewModel;
        BookSwitch.State = C3.Has('FANGROOM_HANDBOOK_HAS_UNLOCKED') && !this.IsMoving;
        UIClickLock.Interactive = !C3.Has('FANGROOM_HANDBOOK_HAS_UNLOCKED');
    }

    private OnTurned(result: string, positions: readonly number[]) {
        if (C3.Has('FANGROOM_HANDBOOK_HAS_UNLOCKED')) return;
        C3.Progress.HandBookPwd = positions;
        if (!C3.Fits('C3_FANGROOM_W2_HANDBOOK_ID', result)) return;
        C3.Sound('JournalOpens');
        C3.Add('FANGROOM_HANDBOOK_HAS_UNLOCKED');
        this.Perform();
    }
}

export const C3FangRoom_W2HandBook = DefineView(UIKeys.C3FangRoom_W2HandBook, C3FangRoom_W2HandBookCtrl);
