import type { CalculatorApplicationViewModel } from '#models';
import { ApplicationCtrl } from '../../view/ApplicationCtrl';
import { Calculator } from './Calculator';
import { UICalcKey } from './UICalcKey';

/** A pocket calculator. It has no part in the story. */
export class CalculatorApplicationCtrl extends ApplicationCtrl<CalculatorApplicationViewModel> {
    private readonly _calculator = new Calculator();

    OnShow() {
        for (const part of Object.values(this.ViewModel)) {
            if (part instanceof UICalcKey) this.OnNode(part.Node, part.ClickEvent, () => this.OnKey(part));
        }
    }

    OnHide() {
        this._calculator.Reset();
        this.ShowNumber();
    }

    private OnKey(key: UICalcKey) {
        this._calculator.Press(key.KeyCode);
        this.ShowNumber();
    }

    private ShowNumber() {
        this.ViewModel.Display.Text = this._calculator.Display;
    }
}
