import type { C4LingRoom_W1BookCaseModel } from '#models';
import { Tips } from '#names';
import { C4, C4Ctrl, DefineView, UIKeys } from '../C4';

/** 绫花's bookcase from near: four signs, and behind them how to find a power station, a length, and a cat. */
export class C4LingRoom_W1BookCaseCtrl extends C4Ctrl<C4LingRoom_W1BookCaseModel> {
    OnShow() {
        const { ClickGroup } = this.ViewModel;
        ClickGroup.Interactive = true;
        this.OnSignal(ClickGroup.OnKeysChanged, () => C4.Sound('BrassSignClicks'));
        this.OnLock(ClickGroup, C4.Progress.BookCasePwds, this.OnTurned);
        this.OnClick('CultureBtn', this.OnCustoms);
        this.OnClick('MathBtn', this.OnMaths);
        this.OnClick('CardBtn', () => C4.ShowPicture('C4LingRoomSmallCard', { tipId: Tips.PencilsNeedMeasuring }));
        this.OnClick('OtherBtn', () => C4.Tip('BooksAreOrdinary'));
        this.Draw(this.Refresh);
    }

    private Refresh() {
        const { ClosedNode, OpenedNode } = this.ViewModel;
        ClosedNode.Node.Active = !C4.Has('LINGROOM_BOOKCASE_UNLOCKED');
        OpenedNode.Active = !ClosedNode.Node.Active;
    }

    private OnTurned(_: string, positions: readonly number[]) {
        C4.Progress.BookCasePwds = positions;
        this.CheckSoon(this.TryOpen);
    }

    private TryOpen() {
        const { ClickGroup } = this.ViewModel;
        if (C4.Has('LINGROOM_BOOKCASE_UNLOCKED')) return;
        if (!C4.Fits('C4_BOOK_CASE_ID', ClickGroup.Result)) {
            this.StaysShut(ClickGroup);
            return;
        }
        ClickGroup.Interactive = false;
        C4.Sound('BrassBarSlidesBack');
        C4.Add('LINGROOM_BOOKCASE_UNLOCKED');
        // Its light has shown all that it can show.
        if (C4.Picked('BeautyLamp')) C4.Use('BeautyLamp');
    }

    /** The book of customs is only worth a remark when a cat is missing. */
    private OnCustoms() {
        C4.Sound('BookPageTurns');
        const look = C4.Told('SplicedRecording') ? { tipId: Tips.CatLureNeedsStove } : {};
        C4.ShowPicture('C4LingRoomCultureBook', look);
    }

    private OnMaths() {
        C4.Sound('BookPageTurns');
        C4.ShowPicture('C4LingRoomMathBook', { tipId: Tips.MathBookGivesAddress });
    }
}

export const C4LingRoom_W1BookCase = DefineView(UIKeys.C4LingRoom_W1BookCase, C4LingRoom_W1BookCaseCtrl);
