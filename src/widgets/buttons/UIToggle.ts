import type { DisplayNode } from '../../engine/DisplayNode';
import { UIButton } from './UIButton';

/** A button that stays on until it is pressed again. Its node raises "toggle" at each change, also one by code. */
export class UIToggle extends UIButton {
    static readonly EventToggle = 'toggle';

    protected _isChecked = false;
    /** Shown while it is on. */
    protected _checkMark: DisplayNode | null = null;
    /** Set by a group in which one is always on: a press does not switch it off. */
    StaysOn = false;

    get IsChecked() {
        return this._isChecked;
    }

    set IsChecked(isChecked: boolean) {
        if (isChecked === this._isChecked) return;
        this._isChecked = isChecked;
        this.ShowMark();
        this.Node.Emit(UIToggle.EventToggle, this);
    }

    override Ready() {
        this.ShowMark();
    }

    override Click() {
        super.Click();
        if (!this._isChecked || !this.StaysOn) this.IsChecked = !this._isChecked;
    }

    private ShowMark() {
        if (this._checkMark) this._checkMark.Active = this._isChecked;
    }
}
