import type { C3FangRoom_W2PerfumeWallModel } from '#models';
import { C3, C3Ctrl, DefineView, UIKeys } from '../C3';

/** The perfumes from near, each with a card that says what it smells of. */
export class C3FangRoom_W2PerfumeWallCtrl extends C3Ctrl<C3FangRoom_W2PerfumeWallModel> {
    OnShow() {
        this.OnClick('PerfumeBtn', () => C3.OpenNear('C3FangRoom_W2PerfumeCard'));
        this.OnRow(this.ViewModel.Bottles.Group, (perfume) => C3.OpenNear('C3FangRoom_W2PerfumeCard', perfume));
    }
}

export const C3FangRoom_W2PerfumeWall = DefineView(UIKeys.C3FangRoom_W2PerfumeWall, C3FangRoom_W2PerfumeWallCtrl);
