import type { C3DressingRoom_W2CutOutModel } from '#models';
import { C3, C3Ctrl, DefineView, UIKeys } from '../C3';

/** How much cloth lies between two steps of the scissors. */
const StepLength = 10;

/** The waterproof cloth on the table: the scissors slide along a tape to where it is cut off. */
export class C3DressingRoom_W2CutOutCtrl extends C3Ctrl<C3DressingRoom_W2CutOutModel> {
    OnShow() {
        this.OnClick('CloseBtn', this.Close);
        this.OnClick('ConfirmBtn', this.Cut);
    }

    private Cut() {
        const length = this.ViewModel.StepSlider.Step * StepLength;
        if (length > 0) {
            if (C3.Used('WaterproofCloth')) C3.TakeBack('WaterproofCloth');
            else C3.Pick('WaterproofCloth');
            C3.Progress.CurrentClothLength = length;
        } else {
            C3.Tip('ClothIsUncut');
        }
        this.Close();
    }
}

export const C3DressingRoom_W2CutOut = DefineView(UIKeys.C3DressingRoom_W2CutOut, C3DressingRoom_W2CutOutCtrl);
