import { Component } from '../../engine/Component';
import type { TouchEvent } from '../../engine/TouchEvent';

/** What a key's node raises, each with the touch. */
export enum EMultipleEventType {
    TOUCH_START = 'EMultipleEvent_TOUCH_START',
    /** The finger has gone further than the threshold. */
    TOUCH_DRAG_START = 'EMultipleEvent_TOUCH_DRAG_START',
    TOUCH_DRAG = 'EMultipleEvent_TOUCH_DRAG',
    TOUCH_DRAG_END = 'EMultipleEvent_TOUCH_DRAG_End',
    TOUCH_DRAG_CANCEL = 'EMultipleEvent_TOUCH_DRAG_CANCEL',
    TOUCH_CLICK = 'EMultipleEvent_TOUCH_CLICK',
    TOUCH_CLICK_CANCEL = 'EMultipleEvent_TOUCH_CLICK_CANCEL',
}

/** The gestures that a key knows; with `OnlyClick` every touch is a click, however far the finger goes. */
export enum EMultipleEventMode {
    OnlyDrag = 1,
    OnlyClick = 2,
    Any = 3,
}

/** Tells a drag from a click, and keeps its touches to itself. */
export class UIMultipleEventKey extends Component {
    protected _threshold = 10;
    protected _type = EMultipleEventMode.OnlyDrag;
    private _isMoving = false;

    override OnEnable() {
        this.Node.Invites = true;
        this.Node.On('touch-start', this.OnFingerDown, this);
        this.Node.On('touch-move', this.OnFingerMove, this);
        this.Node.On('touch-end', (event) => this.OnFingerUp(event, this.OnTouchDragEnd, this.OnTouchClick), this);
        this.Node.On(
            'touch-cancel',
            (event) => this.OnFingerUp(event, this.OnTouchDragCancel, this.OnTouchClickCancel),
            this,
        );
    }

    override OnDisable() {
        this.Node.OffOwner(this);
    }

    protected OnTouchStart(event: TouchEvent) {
        this.Node.Emit(EMultipleEventType.TOUCH_START, event);
    }

    protected OnTouchDragStart(event: TouchEvent) {
        this.Node.Emit(EMultipleEventType.TOUCH_DRAG_START, event);
    }

    protected OnTouchDrag(event: TouchEvent) {
        this.Node.Emit(EMultipleEventType.TOUCH_DRAG, event);
    }

    protected OnTouchDragEnd(event: TouchEvent) {
        this.Node.Emit(EMultipleEventType.TOUCH_DRAG_END, event);
    }

    protected OnTouchDragCancel(event: TouchEvent) {
        this.Node.Emit(EMultipleEventType.TOUCH_DRAG_CANCEL, event);
    }

    protected OnTouchClick(event: TouchEvent) {
        this.Node.Emit(EMultipleEventType.TOUCH_CLICK, event);
    }

    protected OnTouchClickCancel(event: TouchEvent) {
        this.Node.Emit(EMultipleEventType.TOUCH_CLICK_CANCEL, event);
    }

    private Knows(gesture: EMultipleEventMode) {
        return (this._type & gesture) !== 0;
    }

    private OnFingerDown(event: TouchEvent) {
        if (event.Stopped) return;
        event.Stopped = true;
        this._isMoving = false;
        this.OnTouchStart(event);
    }

    private OnFingerMove(event: TouchEvent) {
        if (event.Stopped) return;
        event.Stopped = true;
        if (!this.Knows(EMultipleEventMode.OnlyDrag)) return;
        const { X, Y, StartX, StartY } = event;
        if (this._isMoving) this.OnTouchDrag(event);
        else if (Math.hypot(X - StartX, Y - StartY) > this._threshold) {
            this._isMoving = true;
            this.OnTouchDragStart(event);
        }
    }

    private OnFingerUp(event: TouchEvent, ...[onDrag, onClick]: readonly ((event: TouchEvent) => void)[]) {
        if (event.Stopped) return;
        event.Stopped = true;
        const wasMoving = this._isMoving;
        this._isMoving = false;
        if (wasMoving) onDrag?.call(this, event);
        else if (this.Knows(EMultipleEventMode.OnlyClick)) onClick?.call(this, event);
    }
}
