import { Component } from '../../../engine/Component';
import type { DisplayNode } from '../../../engine/DisplayNode';
import { Tween } from '../../../engine/Tween';
import { UIButton } from '../../../widgets/buttons/UIButton';

/** A button that stays pressed, and lit, until its row lets it go. */
export class UIMainBasementBtnItem extends Component {
    protected _button: UIButton | null = null;
    /** How it looks while it is pressed. */
    protected _coverNode: DisplayNode | null = null;
    /** How often the light goes out before the button is free again. */
    protected _twinkleTimes = 2;
    /** Milliseconds from one change of the light to the next. */
    protected _twinkleInterval = 200;
    private _twinkle: Tween | null = null;

    override OnEnable() {
        this._button?.Node.On(UIButton.EventClick, () => this.Press(true), this);
        this.Press(false);
    }

    override OnDisable() {
        this._button?.Node.OffOwner(this);
        this._twinkle?.Stop();
    }

    Twinkle() {
        const cover = this._coverNode;
        if (!cover) return;
        const changes = 2 * this._twinkleTimes - (cover.Active ? 1 : 0);
        this._twinkle?.Stop();
        this._twinkle = new Tween(cover)
            .Delay(this._twinkleInterval / 1000)
            .Call(() => {
                cover.Active = !cover.Active;
            })
            .Repeat(changes)
            .Call(() => this.Press(false))
            .Start();
    }

    Press(isPressed: boolean) {
        if (this._button) this._button.Interactable = !isPressed;
        if (this._coverNode) this._coverNode.Active = isPressed;
    }
}
