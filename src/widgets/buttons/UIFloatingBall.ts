import { AudioDefine } from '#numbers';
import { GameAudioMgr } from '../../audio/GameAudioMgr';
import type { Pending } from '../../engine/Clock';
import type { Box, DisplayNode, Point } from '../../engine/DisplayNode';
import { host } from '../../engine/Engine';
import type { TouchEvent } from '../../engine/TouchEvent';
import { Touchable } from '../Touchable';
import { UIButton } from './UIButton';

/** Seconds, and how much of the way is done by then. */
type Way = readonly (readonly [seconds: number, done: number])[];

interface Glide {
    readonly way: Way;
    readonly from: Point;
    readonly to: Point;
    readonly arrived: () => void;
    time: number;
}

/**
 * A button that floats over everything and can be dragged out of the way. Let go, it glides to an edge of its
 * container, waits there, hides half behind the edge and dims. Only a ball at rest can be clicked.
 */
export class UIFloatingBall extends Touchable {
    readonly ClickEvent = UIButton.EventClick;

    protected _container: DisplayNode | null = null;
    /** How far a finger may slip and still mean a tap. */
    protected _offset = 6;
    protected _audioId: number = AudioDefine.AUDIO_3;
    protected _adsorbCurve: Way = [
        [0, 0],
        [0.1, 0.6],
        [0.3, 1],
    ];
    protected _retractCurve: Way = [
        [0, 0],
        [0.2, 1],
    ];
    /** To which edges it goes. */
    protected _adsorb: 'nearby' | 'vertical' | 'horizontal' = 'nearby';
    /** Milliseconds at the edge before it hides. */
    protected _interval = 1000;
    /** Once it rests. */
    protected _opacity = 150;
    protected _retract = true;
    protected _interactable = true;
    private _glide: Glide | null = null;
    private _wait: Pending | null = null;
    private _canClick = false;
    /** Where the finger was last, once it drags. */
    private _finger: Point | null = null;

    override OnEnable() {
        if (!this._container) return;
        super.OnEnable();
        this.Node.On('size-changed', this.GoToEdge, this);
        this._wait = host.clock.After(0, () => this.GoToEdge());
    }

    override OnDisable() {
        super.OnDisable();
        this._wait?.Cancel();
        this._wait = null;
        this._glide = null;
        this._finger = null;
    }

    override Update(dt: number) {
        const glide = this._glide;
        if (!glide) return;
        glide.time += dt;
        const { from, to, way, time } = glide;
        if (time <= (way.at(-1)?.[0] ?? 0)) {
            const done = partOf(way, time);
            this.Node.MoveTo(from.x + (to.x - from.x) * done, from.y + (to.y - from.y) * done);
        } else {
            this._glide = null;
            this.Node.MoveTo(to.x, to.y);
            glide.arrived();
        }
    }

    protected override OnTouchStart(event: TouchEvent) {
        if (event.Stopped || !this._interactable) return;
        this.Node.Opacity = 255;
        this._canClick = !this._glide && !this._wait;
    }

    protected override OnTouchMove(event: TouchEvent) {
        if (event.Stopped || !this._interactable) return;
        this.EndWait();
        const finger = this.Node.InParent(event.Place);
        if (this._finger) {
            this.Node.MoveTo(this.Node.X + finger.x - this._finger.x, this.Node.Y + finger.y - this._finger.y);
            this._finger = finger;
        } else if (Math.hypot(event.X - event.StartX, event.Y - event.StartY) > this._offset) {
            this._glide = null;
            this._finger = finger;
        }
    }

    protected override OnTouchEnd(event: TouchEvent) {
        if (event.Stopped || !this._interactable) return;
        const wasDragged = this._finger !== null;
        this._finger = null;
        if (this._canClick && !wasDragged) {
            if (this._audioId > 0) GameAudioMgr.Instance.PlaySound(this._audioId);
            this.Node.Emit(UIButton.EventClick, this);
        }
        if (wasDragged || (!this._glide && !this._wait)) this.GoToEdge();
    }

    protected override OnTouchCancel(event: TouchEvent) {
        if (event.Stopped || !this._interactable) return;
        this._finger = null;
        this.GoToEdge();
    }

    /** The whole ball stays inside. */
    private GoToEdge() {
        const { Width: width, Height: height, AnchorX, AnchorY } = this.Node;
        const area = this.Area;
        const inner = {
            x: area.x + width * AnchorX,
            y: area.y + height * AnchorY,
            width: area.width - width,
            height: area.height - height,
        };
        this.Glide(this._adsorbCurve, inner, () => {
            this._wait = host.clock.After(this._interval, () => {
                this._wait = null;
                if (this._retract) this.Glide(this._retractCurve, this.Area, () => this.Dim());
                else this.Dim();
            });
        });
    }

    private Glide(way: Way, area: Box, arrived: () => void) {
        this.EndWait();
        if (!way.length) return;
        const { X: x, Y: y } = this.Node;
        this._glide = { way, from: { x, y }, to: this.EdgeOf(area), arrived, time: 0 };
    }

    private Dim() {
        this.Node.Opacity = this._opacity;
    }

    private EndWait() {
        this._wait?.Cancel();
        this._wait = null;
    }

    private get Area(): Box {
        const { Parent, BoxInParent } = this.Node;
        return Parent ? (this._container?.BoxIn(Parent) ?? BoxInParent) : BoxInParent;
    }

    private EdgeOf({ x, y, width, height }: Box): Point {
        const { X, Y } = this.Node;
        const toSide = Math.min(Math.abs(X - x), Math.abs(x + width - X));
        const toFloor = Math.min(Math.abs(Y - y), Math.abs(y + height - Y));
        const goesAside = this._adsorb === 'horizontal' || (this._adsorb === 'nearby' && toSide <= toFloor);
        if (goesAside) return { x: X <= x + width / 2 ? x : x + width, y: Y };
        return { x: X, y: Y <= y + height / 2 ? y : y + height };
    }
}

/** Between two points of the way it goes evenly. */
function partOf(way: Way, time: number) {
    let [before, done] = way[0] ?? [0, 0];
    for (const [seconds, part] of way) {
        if (seconds >= time)
            return seconds > before ? done + ((part - done) * (time - before)) / (seconds - before) : part;
        [before, done] = [seconds, part];
    }
    return done;
}
