import type { C5Office_W1BookPopupModel } from '#models';
import { C5, C5Ctrl, DefineView, UIKeys } from '../C5';

/** A guide for the lazy, which stood behind the row of books. */
export class C5Office_W1BookPopupCtrl extends C5Ctrl<C5Office_W1BookPopupModel> {
    OnShow() {
        const { BookSwitch } = this.ViewModel;
        BookSwitch.State = false;
        C5.Add('HAS_READ_OFFICE_SHELF_BOOK');
        this.OnClick('BookBtn', () => {
            BookSwitch.State = true;
        });
        this.OnClick('ContentBtn', () => C5.Tip('BossFollowsHisBook'));
        this.OnClick('CloseBtn', this.Close);
    }
}

export const C5Office_W1BookPopup = DefineView(UIKeys.C5Office_W1BookPopup, C5Office_W1BookPopupCtrl);
