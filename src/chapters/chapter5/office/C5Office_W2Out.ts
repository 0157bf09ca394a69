import type { C5Office_W2OutModel } from '#models';
import { C5, C5Ctrl, DefineView, UIKeys } from '../C5';

/** Through the telescope: the flag on the next tower. */
export class C5Office_W2OutCtrl extends C5Ctrl<C5Office_W2OutModel> {
    OnShow() {
        this.OnClick('TipBtn', () => C5.Tip('FlagFollowsWind'));
    }
}

export const C5Office_W2Out = DefineView(UIKeys.C5Office_W2Out, C5Office_W2OutCtrl);
