import { ComeFrom, Guise } from '../../../engine/Guise';
import { Sprite } from '../../../engine/Sprite';
import type { TouchEvent } from '../../../engine/TouchEvent';
import { UIButton } from '../../../widgets/buttons/UIButton';
import type { Card, EUnoColor } from './CommaCards';

/** A card that was pulled up so far is played. There the finger is no longer on it, so that it is not pressed, too. */
const ThrowDistance = 175;

/** A card in a hand: it is played by a touch, or pulled onto the heap. */
export class UIUnoComponent extends UIButton implements Card {
    protected _heapId = 0;
    protected _unoId = 0;
    protected _unoColor: EUnoColor = 1;
    /** How far the finger has taken it. */
    private _pull: { X: number; Y: number } | null = null;

    get HeapId() {
        return this._heapId;
    }

    get UnoId() {
        return this._unoId;
    }

    get UnoColor() {
        return this._unoColor;
    }

    /** Its face, also on the heap. */
    get OutSpriteFrame() {
        return this.Node.GetComponent(Sprite)?.Frame ?? null;
    }

    protected override OnTouchMove(event: TouchEvent) {
        super.OnTouchMove(event);
        this._pull = { X: event.X - event.StartX, Y: event.Y - event.StartY };
        this.Node.Guise = Object.assign(new Guise(), this._pull);
    }

    protected override OnTouchEnd(event: TouchEvent) {
        super.OnTouchEnd(event);
        const pull = this._pull;
        this._pull = null;
        if (!pull) return;
        if (pull.Y > ThrowDistance) this.Click();
        if (this.Node.Active) ComeFrom(this.Node, 0.2, pull);
        else this.Node.Guise = null;
    }

    protected override OnTouchCancel(event: TouchEvent) {
        super.OnTouchCancel(event);
        this._pull = null;
        this.Node.Guise = null;
    }
}
