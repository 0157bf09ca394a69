import { Component } from '../../../engine/Component';
import type { DisplayNode, Point } from '../../../engine/DisplayNode';
import type { TouchEvent } from '../../../engine/TouchEvent';
import { Tween } from '../../../engine/Tween';
import { UICommonDrag, UICommonDragState } from '../../../widgets/drags/UICommonDrag';
import { IsCalm, type PendulumRange, type Swing, SwingOn } from './Pendulum';

export enum EPendulumType {
    START = 0,
    END = 1,
}

const rest: Swing = { angle: 0, speed: 0 };
const Still = 0.01;
const UprightTime = 0.1;

/**
 * A pendulum that is pulled aside and let go. Its node raises `PENDULUM_STATE_EVENT` with `START` and the angle at
 * which it was let go, and with `END` when it hangs almost still again; only then it can be taken anew.
 */
export class PendulumContent extends Component {
    static readonly PENDULUM_STATE_EVENT = 'PENDULUM_STATE_EVENT';

    /** What the player takes hold of: a `UICommonDrag`. */
    protected _handle: DisplayNode | null = null;
    /** One can take hold of it there, too. */
    protected _rod: DisplayNode | null = null;
    /** What turns. */
    protected _orgin: DisplayNode | null = null;
    protected _decay = 0.4;
    /** Below this angle and this speed it has come to rest, as far as the player is concerned. */
    protected _lock_threshold = 0.05;
    protected _speedScale = 2;
    /** It cannot be pulled further. */
    protected _maxRadian = 1.13;
    protected _ranges: readonly PendulumRange[] = [];

    private _swing = rest;
    private _isSwinging = false;
    private _hasTold = true;
    private _isHeld = false;
    private _isPulled = false;
    private _restAngle = 0;
    private _upright?: Tween;

    /** The marks beside it, in their order. */
    get Ranges() {
        return this._ranges;
    }

    /** Not before its swing has died down. */
    get CanBeTaken() {
        return this._hasTold;
    }

    Reset() {
        this._upright?.Stop();
        this._isSwinging = false;
        this._isHeld = false;
        this._hasTold = true;
        this.Show(rest);
    }

    override OnLoad() {
        const { _handle: handle, _orgin: origin } = this;
        if (handle && origin) this._restAngle = this.AngleTo(handle.ToWorld({ x: 0, y: 0 }));
    }

    override OnEnable() {
        const tell = (_: unknown, state: unknown, event: unknown) => this.OnDrag(state, event as TouchEvent);
        for (const grip of [this._handle, this._rod]) grip?.On(UICommonDrag.STATE_UPDATE, tell, this);
    }

    override OnDisable() {
        this._handle?.OffOwner(this);
        this._rod?.OffOwner(this);
    }

    override Update(seconds: number) {
        if (!this._isSwinging) return;
        this.Show(SwingOn(this._swing, seconds, { decay: this._decay, pull: this._speedScale }));
        if (!this._hasTold && IsCalm(this._swing, this._lock_threshold)) {
            this._hasTold = true;
            this.Node.Emit(PendulumContent.PENDULUM_STATE_EVENT, EPendulumType.END);
        }
        if (!IsCalm(this._swing, Still) || !this._orgin) return;
        this._isSwinging = false;
        this._upright = new Tween(this._orgin).To(UprightTime, { Angle: 0 }).Start();
    }

    /** A finger that comes during a swing takes hold of nothing, however long it stays. */
    private OnDrag(state: unknown, event: TouchEvent) {
        if (state === UICommonDragState.DRAG_PREPARE) this.Take();
        else if (!this._isHeld) return;
        else if (state === UICommonDragState.DRAGING) this.Pull(event.Place);
        else if (state === UICommonDragState.DRAG_END) this.LetGo();
    }

    private Take() {
        this._isHeld = this._hasTold;
        this._isPulled = false;
        if (!this._isHeld) return;
        this._isSwinging = false;
        this._upright?.Stop();
    }

    private Pull(finger: Point) {
        const angle = this.AngleTo(finger) - this._restAngle;
        const way = Math.atan2(Math.sin(angle), Math.cos(angle));
        if (Math.abs(way) >= this._maxRadian) return;
        this._isPulled = true;
        this.Show({ angle: way, speed: 0 });
    }

    /** Who has only touched it has not let it swing. */
    private LetGo() {
        this._isHeld = false;
        this._isSwinging = true;
        if (!this._isPulled) return;
        this._hasTold = false;
        this.Node.Emit(PendulumContent.PENDULUM_STATE_EVENT, EPendulumType.START, this._swing.angle);
    }

    private Show(swing: Swing) {
        this._swing = swing;
        if (this._orgin) this._orgin.Angle = (swing.angle * 180) / Math.PI;
    }

    /** From where it hangs to there. */
    private AngleTo(place: Point) {
        const origin = this.Node.ToLocal(this._orgin?.ToWorld({ x: 0, y: 0 }) ?? { x: 0, y: 0 });
        const { x, y } = this.Node.ToLocal(place);
        return Math.atan2(y - origin.y, x - origin.x);
    }
}
