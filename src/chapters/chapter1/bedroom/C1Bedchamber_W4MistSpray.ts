import type { C1Bedchamber_W4MistSprayModel } from '#models';
import { C1Ctrl, DefineView, UIKeys } from '../C1';

/** How to spray oneself, in three poses. */
export class C1Bedchamber_W4MistSprayCtrl extends C1Ctrl<C1Bedchamber_W4MistSprayModel> {
    OnShow() {
        this.OnClick('CloseBtn', this.Close);
    }
}

export const C1Bedchamber_W4MistSpray = DefineView(UIKeys.C1Bedchamber_W4MistSpray, C1Bedchamber_W4MistSprayCtrl);
