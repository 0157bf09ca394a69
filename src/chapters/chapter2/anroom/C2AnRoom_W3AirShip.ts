import type { C2AnRoom_W3AirShipModel } from '#models';
import { C2, C2Ctrl, DefineView, UIKeys } from '../C2';

/** The fans' balloon from near: its windows can be counted. */
export class C2AnRoom_W3AirShipCtrl extends C2Ctrl<C2AnRoom_W3AirShipModel> {
    OnShow() {
        this.OnClick('AirShipBtn', () => C2.Tip('BalloonIsCute'));
        this.OnClick('CloseBtn', this.Close);
    }
}

export const C2AnRoom_W3AirShip = DefineView(UIKeys.C2AnRoom_W3AirShip, C2AnRoom_W3AirShipCtrl);
