import type { DisplayNode, Point } from '../../engine/DisplayNode';
import type { TouchEvent } from '../../engine/TouchEvent';
import { Tween } from '../../engine/Tween';
import { EMultipleEventType, UIMultipleEventKey } from './UIMultipleEventKey';

/** Seconds until a picture that was let go stands on a step. */
const SnapTime = 0.3;

/**
 * A key that is dragged to one of equal steps. Its node raises `TOUCH_DRAG_END` with the key and its new value; a drag
 * that the system breaks off ends like any other.
 */
export abstract class UIDragScrollKey extends UIMultipleEventKey {
    /** What turns or slides. */
    protected _target: DisplayNode | null = null;
    /** How many steps there are. */
    protected _quantiles = 10;
    /** How far the picture goes for a finger's way: 1 is the whole, less is stiffer. */
    protected _dragFactor = 1;
    private _keyValue = 0;
    private _finger: Point = { x: 0, y: 0 };
    private _snap: Tween | null = null;

    get KeyValue() {
        return this._keyValue;
    }

    /** Stands there at once. */
    set KeyValue(value: number) {
        this._keyValue = value;
        this._snap?.Stop();
        this.OnSetValue();
    }

    override OnEnable() {
        super.OnEnable();
        this.OnShow();
    }

    override OnDisable() {
        super.OnDisable();
        this._snap?.Stop();
    }

    protected OnShow(): void {}
    protected abstract OnSetValue(): void;
    /** `way`: how far the finger has gone upwards, in the key's own units. */
    protected abstract OnDragScrollMoving(way: number): void;
    /** Goes to the nearest step, and says which it is. */
    protected abstract OnDragScrollEnd(): number;

    protected override OnTouchDragStart(event: TouchEvent) {
        this._snap?.Stop();
        this._finger = this.Node.ToLocal(event.Place);
    }

    protected override OnTouchDrag(event: TouchEvent) {
        const finger = this.Node.ToLocal(event.Place);
        this.OnDragScrollMoving((finger.y - this._finger.y) * this._dragFactor);
        this._finger = finger;
    }

    protected override OnTouchDragEnd() {
        this.Rest(this.OnDragScrollEnd());
    }

    protected override OnTouchDragCancel() {
        this.OnTouchDragEnd();
    }

    protected Rest(value: number) {
        this._keyValue = value;
        this.Node.Emit(EMultipleEventType.TOUCH_DRAG_END, this, value);
    }

    /** Brings the picture to its step. */
    protected Snap(from: number, to: number, place: (at: number) => void) {
        this._snap?.Stop();
        this._snap = new Tween(this).Run(SnapTime, (part) => place(from + (to - from) * part)).Start();
    }
}
