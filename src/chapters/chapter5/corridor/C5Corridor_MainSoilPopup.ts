import type { C5Corridor_MainSoilPopupModel } from '#models';
import { C5, C5Ctrl, DefineView, UIKeys } from '../C5';

/** The pot from above: somebody feeds it with what is meant for jellyfish. */
export class C5Corridor_MainSoilPopupCtrl extends C5Ctrl<C5Corridor_MainSoilPopupModel> {
    OnShow() {
        this.OnClick('NutritionBtn', () => C5.Pick('JellyfishFood'));
        this.OnClick('CloseBtn', this.Close);
        this.Draw(() => {
            this.ViewModel.NutritionBtn.Node.Active = !C5.Picked('JellyfishFood');
        });
    }
}

export const C5Corridor_MainSoilPopup = DefineView(UIKeys.C5Corridor_MainSoilPopup, C5Corridor_MainSoilPopupCtrl);
