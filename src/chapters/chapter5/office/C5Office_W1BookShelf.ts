import type { C5Office_W1BookShelfModel } from '#models';
import type { Point } from '../../../engine/DisplayNode';
import type { TouchEvent } from '../../../engine/TouchEvent';
import { HorizontalSeatSwop } from '../../../widgets/locks/HorizontalSeatSwop';
import type { HorizontalSeatSwopDrag } from '../../../widgets/locks/HorizontalSeatSwopDrag';
import { C5, C5Ctrl, DefineView, UIKeys } from '../C5';

/** The director's books from near: their spines are one picture, and two of them lie about in the office. */
export class C5Office_W1BookShelfCtrl extends C5Ctrl<C5Office_W1BookShelfModel> {
    OnShow() {
        const { SeatSwop } = this.ViewModel;
        SeatSwop.Reset(C5.Progress.BookShelfUids);
        this.OnNode(SeatSwop.Node, HorizontalSeatSwop.SEAT_STATE_UPDATE, this.OnLetGo);
        this.OnNode(this.ViewModel.PutBookBtn.Node, 'touch-end', this.OnGap);
        // Whoever brings a book may also point at its neighbours.
        this.OnNode(SeatSwop.Node, 'touch-end', this.PutBook, true);
        this.OnClick('OpenBookBtn', () => C5.OpenNear('C5Office_W1BookPopup'));
        this.Draw(this.Refresh);
        // Who has sorted the last book and gone at once finds the fallen one.
        if (!C5.Has('HAS_BOOK_SHELF_UNLOCKED')) this.CheckSoon(this.JudgeOrder);
    }

    /** A book that is still gliding to its place has it already. */
    OnHide() {
        C5.Progress.BookShelfUids = this.ViewModel.SeatSwop.GetUids();
    }

    private Refresh() {
        const { Item121Node, Item122Node, PutBookBtn, UnlockNode } = this.ViewModel;
        Item121Node.Node.Active = C5.Used('LanternBook');
        Item122Node.Node.Active = C5.Used('CatBook');
        PutBookBtn.Node.Active = !C5.Used('LanternBook', 'CatBook');
        UnlockNode.Active = C5.Has('HAS_BOOK_SHELF_UNLOCKED');
    }

    private OnLetGo() {
        C5.Progress.BookShelfUids = this.ViewModel.SeatSwop.GetUids();
        this.CheckSoon(this.JudgeOrder);
    }

    private OnGap(touch: TouchEvent) {
        if (!this.PutBook(touch)) C5.Tip('BooksAreMissing');
    }

    private PutBook({ Place: finger }: TouchEvent) {
        const { Item121Node: lantern, Item122Node: cat } = this.ViewModel;
        if (C5.IsSelected('LanternBook')) this.ChooseGap(finger, lantern, cat);
        if (C5.IsSelected('CatBook')) this.ChooseGap(finger, cat, lantern);
        if (!C5.UseSelected('LanternBook') && !C5.UseSelected('CatBook')) return false;
        // The neighbour that was pointed at is not meant.
        this.After(0, () => this.ViewModel.SeatSwop.Unchoose());
        if (C5.Used('LanternBook', 'CatBook')) C5.Tip('BooksNeedSorting');
        return true;
    }

    /** Whichever of the two is brought first goes into the gap at which the player has pointed. */
    private ChooseGap(finger: Point, book: HorizontalSeatSwopDrag, other: HorizontalSeatSwopDrag) {
        const { SeatSwop } = this.ViewModel;
        const { x } = SeatSwop.Node.ToLocal(finger);
        const wayTo = ({ Node: gap }: HorizontalSeatSwopDrag) => Math.abs(gap.X + gap.Width / 2 - x);
        if (other.Node.Active || wayTo(book) <= wayTo(other)) return;
        const changed = { [book.UID]: other.UID, [other.UID]: book.UID };
        SeatSwop.Reset(SeatSwop.GetUids().map((uid) => changed[uid] ?? uid));
        C5.Progress.BookShelfUids = SeatSwop.GetUids();
    }

    private JudgeOrder() {
        if (!C5.Fits('C5_OFFICE_BOOK_SHELF_ID', C5.Progress.BookShelfUids.join(''))) return;
        C5.Add('HAS_BOOK_SHELF_UNLOCKED');
        C5.Sound('BookFalls');
        this.ViewModel.FallAnimation.Play('fall');
    }
}

export const C5Office_W1BookShelf = DefineView(UIKeys.C5Office_W1BookShelf, C5Office_W1BookShelfCtrl);
