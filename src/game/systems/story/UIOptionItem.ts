import type { DisplayNode } from '../../../engine/DisplayNode';
import { UIButton } from '../../../widgets/buttons/UIButton';
import type { UILabel } from '../../../widgets/texts/UILabel';

/** One of the answers that a dialogue offers. */
export class UIOptionItem extends UIButton {
    protected _label: UILabel | null = null;
    protected _lightNode: DisplayNode | null = null;
    private _onSelected: (() => void) | null = null;

    SetOption(text: string, onSelected: () => void) {
        if (this._label) this._label.Text = text;
        this._onSelected = onSelected;
    }

    /** Shows that this is the chosen one. */
    SetLight(isOn: boolean) {
        if (this._lightNode) this._lightNode.Active = isOn;
    }

    override Click() {
        super.Click();
        this._onSelected?.();
    }
}
