import type { CheatFloatingBallViewModel } from '#models';
import { DefineView } from '../../view/DefineView';
import { UIBaseCtrl } from '../../view/UIBaseCtrl';
import { UIKeys } from '../../view/UIKeys';

export class CheatFloatingBallViewCtrl extends UIBaseCtrl<CheatFloatingBallViewModel> {
    OnShow() {
        this.OnClick('FloatingBall', () => this.Context.UI.OpenAsync(UIKeys.CheatView));
    }
}

export const CheatFloatingBallView = DefineView(UIKeys.CheatFloatingBallView, CheatFloatingBallViewCtrl);
