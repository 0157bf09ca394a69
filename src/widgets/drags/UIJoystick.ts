import type { DisplayNode, Point } from '../../engine/DisplayNode';
import type { TouchEvent } from '../../engine/TouchEvent';
import { Tween } from '../../engine/Tween';
import { KGUIEvent } from '../KGUIEvent';
import { Touchable } from '../Touchable';

/** The ways that the knob can go. */
export enum EJoystickAxis {
    Both = 0,
    Horizontal = 1,
    Vertical = 2,
}

export interface JoystickEventData {
    /** Where the knob is, from the middle of the stick. */
    readonly position: Point;
    /** How far it has gone since it was told last. */
    readonly lastOffset: Point;
}

/** Seconds in which a knob that was let go is back in the middle. */
const ReturnTime = 0.2;

/** A stick for one thumb: it comes where the thumb is laid down, and tells where its knob is pulled. */
export class UIJoystick extends Touchable {
    protected _interactable = true;
    /** The stick's base. */
    protected _viewport: DisplayNode | null = null;
    /** The knob, which stands on the base. */
    protected _handler: DisplayNode | null = null;
    protected _axis = EJoystickAxis.Both;
    /** How far the knob goes; 0: as far as the finger. */
    protected _radius = 100;
    protected _resetCenterOnStart = true;
    protected _hideOnEnd = true;
    readonly OnChanged = new KGUIEvent<[data: JoystickEventData]>();
    private _last: Point = { x: 0, y: 0 };
    private _return: Tween | null = null;

    protected override OnTouchStart(event: TouchEvent) {
        const { _viewport: base, _handler: knob } = this;
        if (!this._interactable || !base || !knob) return;
        this._return?.Stop();
        base.Active = true;
        if (this._resetCenterOnStart) {
            const { x, y } = base.InParent(event.Place);
            base.MoveTo(x, y);
        }
        this._last = this.Pull(base, knob, event);
    }

    protected override OnTouchMove(event: TouchEvent) {
        const { _viewport: base, _handler: knob, _last: last } = this;
        if (!this._interactable || !base || !knob) return;
        const position = this.Pull(base, knob, event);
        this._last = position;
        this.OnChanged.dispatch({ position, lastOffset: { x: position.x - last.x, y: position.y - last.y } });
    }

    protected override OnTouchEnd() {
        const { _viewport: base, _handler: knob } = this;
        if (!this._interactable || !base || !knob) return;
        if (this._hideOnEnd) base.Active = false;
        else this._return = new Tween(knob).To(ReturnTime, { X: 0, Y: 0 }).Start();
    }

    private Pull(base: DisplayNode, knob: DisplayNode, event: TouchEvent): Point {
        const finger = base.ToLocal(event.Place);
        const x = this._axis === EJoystickAxis.Vertical ? 0 : finger.x;
        const y = this._axis === EJoystickAxis.Horizontal ? 0 : finger.y;
        const way = Math.hypot(x, y);
        const part = this._radius > 0 && way > this._radius ? this._radius / way : 1;
        knob.MoveTo(x * part, y * part);
        return { x: x * part, y: y * part };
    }
}
