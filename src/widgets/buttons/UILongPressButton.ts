import type { TouchEvent } from '../../engine/TouchEvent';
import { Touchable } from '../Touchable';

export enum UILongPressEventType {
    /** At the touch, with -1. */
    LONG_PRESS_READY = 'long_press_ready',
    /** After the delay, with 0. */
    LONG_PRESS_BEGIN = 'long_press_begin',
    /** At each interval from then on, with 1, 2, 3 and so on. */
    LONG_PRESS_UPDATE = 'long_press_update',
    LONG_PRESS_END = 'long_press_end',
    LONG_PRESS_CANCELED = 'long_press_canceled',
}

/** Counts for how long a finger rests on its node. Each event brings the count so far. */
export class UILongPressButton extends Touchable {
    static readonly EventType = UILongPressEventType;

    protected _interactable = true;
    /** Milliseconds before the count begins. */
    protected _delayTime = 0;
    protected _intervalTime = 200;
    protected _allowMove = false;
    /** How far the finger may go from one event to the next, where it may not move. */
    protected _moveThreshold = 10;
    private _pressed = false;
    private _count = -1;
    /** Milliseconds until the next step. */
    private _wait = 0;

    get interactable() {
        return this._interactable;
    }

    set interactable(interactable: boolean) {
        if (!interactable) this.OnTouchCancel();
        this._interactable = interactable;
    }

    override OnDisable() {
        this._pressed = false;
        super.OnDisable();
    }

    override Update(seconds: number) {
        if (!this._pressed) return;
        this._wait -= seconds * 1000;
        while (this._pressed && this._wait <= 0) this.Step();
    }

    private Step() {
        this._wait += Math.max(1, this._intervalTime);
        this._count++;
        const { LONG_PRESS_BEGIN, LONG_PRESS_UPDATE } = UILongPressEventType;
        this.Node.Emit(this._count === 0 ? LONG_PRESS_BEGIN : LONG_PRESS_UPDATE, this._count);
    }

    protected override OnTouchStart() {
        if (!this._interactable) return;
        this._pressed = true;
        this._count = -1;
        this._wait = this._delayTime;
        this.Node.Emit(UILongPressEventType.LONG_PRESS_READY, this._count);
        if (this._wait <= 0) this.Step();
    }

    protected override OnTouchMove(event: TouchEvent) {
        if (!this._allowMove && Math.hypot(event.DeltaX, event.DeltaY) > this._moveThreshold) this.OnTouchCancel();
    }

    protected override OnTouchEnd() {
        this.Release(UILongPressEventType.LONG_PRESS_END);
    }

    protected override OnTouchCancel() {
        this.Release(UILongPressEventType.LONG_PRESS_CANCELED);
    }

    private Release(event: UILongPressEventType) {
        if (!this._pressed || !this._interactable) return;
        this._pressed = false;
        this.Node.Emit(event, this._count);
    }
}
