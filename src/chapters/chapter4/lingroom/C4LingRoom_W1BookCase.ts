import type { C4LingRoom_W1BookCaseModel } from '#models';
import { Tips } from '#names';
import { C4, C4Ctrl, DefineView, UIKeys } from '../C4';

/** 绫花's bookcase from near: four signs, and behind them how to find a power station, a length, and a cat. */
export class C4LingRoom_W1BookCaseCtrl extends C4Ctrl<C4LingRoom_W1BookCaseModel> {
    OnShow() {
        const { ClickGroup } = this.ViewModel;
        this.OnSignal(ClickGroup.OnKeysChanged, () => C4.Sound('BrassSignClicks'));
        this.OnCode(ClickGroup, C4.Progress, 'BookCasePwds', {
            answer: 'C4_BOOK_CASE_ID',
            opens: 'LINGROOM_BOOKCASE_UNLOCKED',
            sound: 'BrassBarSlidesBack',
            wrong: () => this.StaysShut(ClickGroup),
        });
        // Its light has shown all that it can show.
        this.OnFlag('LINGROOM_BOOKCASE_UNLOCKED', () => C4.Picked('BeautyLamp') && C4.Use('BeautyLamp'));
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
