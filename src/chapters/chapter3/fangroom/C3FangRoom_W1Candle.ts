import type { C3FangRoom_W1CandleModel } from '#models';
import { C3, C3Ctrl, DefineView, UIKeys } from '../C3';

/** The scented candle from near. Its light shows what stands under the wax. */
export class C3FangRoom_W1CandleCtrl extends C3Ctrl<C3FangRoom_W1CandleModel> {
    OnShow() {
        this.OnClick('CandleBtn', this.OnCandle);
        this.OnClick('CloseBtn', this.Close);
        if (C3.Used('Lighter')) this.ViewModel.FireSpine.SetAnimation('animation', true);
        this.Draw(this.Refresh);
    }

    private Refresh() {
        const { Cloth, FireSpine } = this.ViewModel;
        Cloth.Active = !C3.Picked('CheckedTablecloth');
        FireSpine.Node.Active = C3.Used('Lighter');
    }

    private OnCandle() {
        if (C3.UseSelected('Lighter')) {
            const { FireSpine } = this.ViewModel;
            this.Refresh();
            FireSpine.SetAnimation('kaishi', false, () => FireSpine.SetAnimation('animation', true));
            C3.Sound('CandleIsLit');
        }
        C3.Tip(C3.Used('Lighter') ? 'CandleRevealsCube' : 'CandleNeedsFire');
    }
}

export const C3FangRoom_W1Candle = DefineView(UIKeys.C3FangRoom_W1Candle, C3FangRoom_W1CandleCtrl);
