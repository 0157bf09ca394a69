import { Log } from '../../core/Log';
import { Component } from '../../engine/Component';
import type { DisplayNode, Point } from '../../engine/DisplayNode';
import type { TouchEvent } from '../../engine/TouchEvent';
import type { UIDragArea } from '../drags/UIDragArea';

export enum EClockworkKeyState {
    None = 0,
    InStartRange = 1,
    /** On its way round, out of the start range. */
    Clockwise = 2,
    AntiClockwise = 3,
}

/** So near to the middle a finger says nothing about a direction. */
const Hub = 24;
/** Whoever cuts through the middle goes on round the same way, though the other would be a little shorter. */
const Doubt = 120;

/**
 * A key that is wound up. Its node raises "KeyRecord" after each full turn, with `KEY_CLOCKWISE` or
 * `KEY_ANTI_CLOCKWISE`; who listens counts them. Degrees grow anticlockwise.
 */
export class UIClockworkKey extends Component {
    static readonly KEY_ANTI_CLOCKWISE = 0;
    static readonly KEY_CLOCKWISE = 1;
    static readonly EventType = {
        DragStart: 'DragStart',
        DragEnd: 'DragEnd',
        KeyRecord: 'KeyRecord',
        DragCancel: 'DragCancel',
    } as const;

    /** Holds the finger. */
    protected _area: UIDragArea | null = null;
    /** The whole key stays in the area, not only the finger. */
    protected _boundary = false;
    /** What turns with the drag, around its own origin. */
    protected _target: DisplayNode | null = null;
    /** A turn begins and ends between these two, on the side of 0. */
    protected _keyMinAngle = 30;
    protected _keyMaxAngle = 330;
    /** Below 1 the key turns less than the finger. */
    protected _dragFactor = 1;
    private _keyState = EClockworkKeyState.None;
    private _lastPosition: Point = { x: 0, y: 0 };
    private _lastTurn = 0;

    /** Back to where it began. */
    Reset() {
        this._keyState = EClockworkKeyState.None;
        if (this._target) this._target.Angle = 0;
    }

    override OnEnable() {
        const { _keyMinAngle: min, _keyMaxAngle: max } = this;
        if (min > max) Log.Error(`UIClockworkKey角度配置错误. min:${min} max:${max}`);
        this.Node.Invites = true;
        this.Node.On('touch-start', this.OnTouchStart, this);
        this.Node.On('touch-move', this.OnTouchMove, this);
        this.Node.On('touch-end', (event) => this.OnTouchEnd(event, 'DragEnd'), this);
        this.Node.On('touch-cancel', (event) => this.OnTouchEnd(event, 'DragCancel'), this);
    }

    override OnDisable() {
        this.Node.OffOwner(this);
    }

    private OnTouchStart(event: TouchEvent) {
        event.Stopped = true;
        this._lastPosition = this.Locate(event);
        this._lastTurn = 0;
        this.Node.Emit(UIClockworkKey.EventType.DragStart, this);
    }

    private OnTouchMove(event: TouchEvent) {
        event.Stopped = true;
        const finger = this.Locate(event);
        if (isInHub(finger)) return;
        if (!isInHub(this._lastPosition)) this.Turn(this.TurnTo(finger) * this._dragFactor);
        this._lastPosition = finger;
    }

    private OnTouchEnd(event: TouchEvent, phase: 'DragEnd' | 'DragCancel') {
        event.Stopped = true;
        this.Node.Emit(phase, this);
    }

    /** Seen from the middle of what turns. */
    private Locate(event: TouchEvent): Point {
        const target = this._target ?? this.Node;
        const finger = target.InParent(event.Place);
        const { x, y } = this._area?.CalculatePosition(finger, this.Node, this._boundary) ?? finger;
        return { x: x - target.X, y: y - target.Y };
    }

    /** Degrees from the last place of the finger to this one. */
    private TurnTo({ x, y }: Point) {
        const { x: lastX, y: lastY } = this._lastPosition;
        let turn = (Math.atan2(lastX * y - lastY * x, lastX * x + lastY * y) * 180) / Math.PI;
        if (Math.abs(turn) > Doubt && turn * this._lastTurn < 0) turn -= 360 * Math.sign(turn);
        this._lastTurn = turn;
        return turn;
    }

    /** Degree by degree: on a slow phone a finger jumps over the whole start range. */
    private Turn(degrees: number) {
        const steps = Math.ceil(Math.abs(degrees));
        for (let step = 0; step < steps; step++) {
            if (this._target) this._target.Angle = (this._target.Angle + degrees / steps) % 360;
            this.CheckKey();
        }
    }

    private CheckKey() {
        const { InStartRange, Clockwise, AntiClockwise } = EClockworkKeyState;
        const { _keyMinAngle: min, _keyMaxAngle: max, _keyState: state } = this;
        const angle = ((this._target?.Angle ?? 0) + 360) % 360;
        const isBetween = min < angle && angle < max;
        if (!isBetween) {
            this._keyState = InStartRange;
            if (state === Clockwise && angle <= min) this.Record(UIClockworkKey.KEY_CLOCKWISE);
            if (state === AntiClockwise && angle >= max) this.Record(UIClockworkKey.KEY_ANTI_CLOCKWISE);
        } else if (state === InStartRange) {
            this._keyState = angle - min < max - angle ? AntiClockwise : Clockwise;
        }
    }

    private Record(direction: number) {
        this.Node.Emit(UIClockworkKey.EventType.KeyRecord, direction, this);
    }
}

function isInHub({ x, y }: Point) {
    return Math.hypot(x, y) < Hub;
}
