import { Component } from '../../engine/Component';
import type { TouchEvent, WheelEvent } from '../../engine/TouchEvent';
import { FingerSpan } from './FingerSpan';

export enum PinchStatus {
    None = 0,
    PinchStart = 1,
    /** The fingers come closer. */
    PinchingIn = 2,
    PinchingOut = 3,
    PinchingPause = 4,
    PinchEnd = 5,
}

export interface PinchEventData {
    /** There for the start and the end. */
    readonly TouchData?: TouchEvent;
}

type Handler = (status: PinchStatus, data: PinchEventData) => void;

/** How far a wheel turns for one report: a notch of a mouse is about ten. */
const WheelStep = 10;

/**
 * Tells one handler how two fingers move towards each other or apart, and what the wheel of a mouse means by it.
 * A screen that uses it allows several fingers: `stage.Pointer.MultiTouch`.
 */
export class UIPinch extends Component {
    private _handler: Handler | null = null;
    private _status = PinchStatus.None;
    private _span: number | null = null;

    /** Takes the place of the handler before. */
    on<Owner>(handler: (this: Owner, status: PinchStatus, data: PinchEventData) => void, owner?: Owner) {
        this._handler = (status, data) => handler.call(owner as Owner, status, data);
    }

    off() {
        this._handler = null;
    }

    override OnEnable() {
        this.Node.On('touch-start', this.OnTouchStart, this);
        this.Node.On('touch-move', this.OnTouchMove, this);
        this.Node.On('touch-end', this.OnTouchEnd, this);
        this.Node.On('mouse-wheel', this.OnWheel, this);
    }

    override OnDisable() {
        this.Node.OffOwner(this);
    }

    private OnWheel(event: WheelEvent) {
        this._status = event.DeltaY > 0 ? PinchStatus.PinchingIn : PinchStatus.PinchingOut;
        const reports = Math.max(1, Math.round(Math.abs(event.DeltaY) / WheelStep));
        for (let report = 0; report < reports; report++) this.Report();
    }

    private OnTouchStart(event: TouchEvent) {
        const span = FingerSpan(this.Node);
        if (span === null) return;
        this._span = span;
        this._status = PinchStatus.PinchStart;
        this.Report(event);
    }

    /** One finger alone neither spreads nor closes, whatever was done before. */
    private OnTouchMove() {
        const span = FingerSpan(this.Node);
        if (span === null) return;
        if (span > (this._span ?? 0)) this._status = PinchStatus.PinchingOut;
        else if (span < (this._span ?? 0)) this._status = PinchStatus.PinchingIn;
        this._span = span;
        this.Report();
    }

    private OnTouchEnd(event: TouchEvent) {
        this._span = null;
        this._status = PinchStatus.PinchEnd;
        this.Report(event);
    }

    private Report(TouchData?: TouchEvent) {
        this._handler?.(this._status, { TouchData });
    }
}
