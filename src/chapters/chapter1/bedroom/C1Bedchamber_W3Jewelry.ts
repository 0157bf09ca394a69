import type { C1Bedchamber_W3JewelryModel } from '#models';
import { C1, C1Ctrl, DefineView, UIKeys } from '../C1';

/** Her jewellery, all of one sign. */
export class C1Bedchamber_W3JewelryCtrl extends C1Ctrl<C1Bedchamber_W3JewelryModel> {
    OnShow() {
        this.OnClick('JewelryBtn', () => C1.Tip('JewelsLookAlike'));
    }
}

export const C1Bedchamber_W3Jewelry = DefineView(UIKeys.C1Bedchamber_W3Jewelry, C1Bedchamber_W3JewelryCtrl);
