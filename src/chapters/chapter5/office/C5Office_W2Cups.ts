import type { C5Office_W2CupsModel } from '#models';
import { C5, C5Ctrl, DefineView, UIKeys } from '../C5';

/** How far a cup is lifted off its card. */
const Lift = 80;

/** Five cups upside down. One can be held up at a time. */
export class C5Office_W2CupsCtrl extends C5Ctrl<C5Office_W2CupsModel> {
    private _lifted = -1;

    OnShow() {
        this._lifted = -1;
        for (const cup of this.ViewModel.CupGroup.Group) cup.Node.Y = 0;
        this.OnRow(this.ViewModel.CupGroup.Group, this.OnCup);
    }

    private OnCup(cup: number) {
        this._lifted = cup === this._lifted ? -1 : cup;
        C5.Sound('GlassIsTouched');
        for (const [place, { Node: node }] of this.ViewModel.CupGroup.Group.entries()) {
            const Y = place === this._lifted ? Lift : 0;
            if (node.Y !== Y) this.Tween(node).To(0.3, { Y }, 'quadOut').Start();
        }
    }
}

export const C5Office_W2Cups = DefineView(UIKeys.C5Office_W2Cups, C5Office_W2CupsCtrl);
