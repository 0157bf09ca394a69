import type { C5Office_W2TVModel } from '#models';
import { C5, C5Ctrl, DefineView, UIKeys } from '../C5';

/** The television: coming soon, again. */
export class C5Office_W2TVCtrl extends C5Ctrl<C5Office_W2TVModel> {
    OnShow() {
        this.OnClick('TipBtn', () => C5.Tip('AnotherNewProject'));
    }
}

export const C5Office_W2TV = DefineView(UIKeys.C5Office_W2TV, C5Office_W2TVCtrl);
