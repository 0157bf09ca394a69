import type { C1Bedchamber_W4BookModel } from '#models';
import { Shuffle } from '../../../core/utils/RandomUtil';
import { C1, C1Ctrl, DefineView, UIKeys } from '../C1';

/** Her books fall open at any page, and at each of them once before one comes again. */
export class C1Bedchamber_W4BookCtrl extends C1Ctrl<C1Bedchamber_W4BookModel> {
    private _unread: number[] = [];

    OnShow() {
        this.OnClick('MaskBtn', this.Close);
        const { BookGroup } = this.ViewModel;
        if (this._unread.length === 0) this._unread = Shuffle([...Array(BookGroup.Length).keys()], BookGroup.Length);
        BookGroup.Show(this._unread.pop() ?? 0);
        C1.Sound('BookPageTurns');
    }
}

export const C1Bedchamber_W4Book = DefineView(UIKeys.C1Bedchamber_W4Book, C1Bedchamber_W4BookCtrl);
