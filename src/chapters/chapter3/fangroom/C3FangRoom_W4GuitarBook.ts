import type { C3FangRoom_W4GuitarBookModel } from '#models';
import { C3Ctrl, DefineView, UIKeys } from '../C3';

/** The guitar book from near: each note has a letter. */
export class C3FangRoom_W4GuitarBookCtrl extends C3Ctrl<C3FangRoom_W4GuitarBookModel> {
    OnShow() {
        this.OnClick('CloseBtn', this.Close);
    }
}

export const C3FangRoom_W4GuitarBook = DefineView(UIKeys.C3FangRoom_W4GuitarBook, C3FangRoom_W4GuitarBookCtrl);
