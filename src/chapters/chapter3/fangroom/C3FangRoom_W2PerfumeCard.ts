import type { C3FangRoom_W2PerfumeCardModel } from '#models';
import { C3Ctrl, DefineView, UIKeys } from '../C3';

/** The cards of the perfumes on a line. They only want to be looked at. */
export class C3FangRoom_W2PerfumeCardCtrl extends C3Ctrl<C3FangRoom_W2PerfumeCardModel> {
    /** `perfume`: whose card is in the middle. */
    OnShow(perfume?: number) {
        if (perfume !== undefined) this.ViewModel.Swiper.Show(perfume);
    }
}

export const C3FangRoom_W2PerfumeCard = DefineView(UIKeys.C3FangRoom_W2PerfumeCard, C3FangRoom_W2PerfumeCardCtrl);
