import { Component } from '../../engine/Component';
import type { DisplayNode, Point } from '../../engine/DisplayNode';
import type { TouchEvent } from '../../engine/TouchEvent';

/**
 * What sliders share: a handle on a track that is as long as the node. The track takes a touch anywhere.
 * The node raises "slide" for what the player does, not for what code sets.
 */
export abstract class Slider extends Component {
    static readonly EventSlide = 'slide';

    protected _handle: DisplayNode | null = null;
    protected _direction: 'horizontal' | 'vertical' = 'horizontal';
    protected _progress = 0;
    /** From the finger to the handle's middle, so that the handle does not jump when it is grasped. */
    private _grip = 0;

    get Progress() {
        return this._progress;
    }

    /** 0 to 1; below and above give the ends. */
    set Progress(progress: number) {
        this._progress = Math.min(1, Math.max(0, progress));
        this.PlaceHandle();
    }

    override OnEnable() {
        this.Node.Invites = true;
        this.Node.On('touch-start', this.OnTouchStart, this);
        this.Node.On('touch-move', this.OnTouchMove, this);
    }

    override OnDisable() {
        this.Node.OffOwner(this);
    }

    /** Puts the handle where the progress has it. */
    protected PlaceHandle() {
        this.MoveHandle(this._progress);
    }

    protected MoveHandle(progress: number) {
        const { x, y, width, height } = this.Node.Box;
        const handle = this._handle;
        if (this._direction === 'vertical') handle?.MoveTo(handle.X, y + progress * height);
        else handle?.MoveTo(x + progress * width, handle.Y);
    }

    private OnTouchStart(event: TouchEvent) {
        if (event.Stopped || !this._handle) return;
        const finger = event.Place;
        const isOnHandle = this._handle.Contains(this._handle.ToLocal(finger));
        const handle = this.Node.ToWorld({ x: this._handle.X, y: this._handle.Y });
        this._grip = isOnHandle ? this.ProgressAt(handle) - this.ProgressAt(finger) : 0;
        this.Slide(event);
    }

    private OnTouchMove(event: TouchEvent) {
        if (!event.Stopped && this._handle) this.Slide(event);
    }

    private Slide(event: TouchEvent) {
        event.Stopped = true;
        this.Progress = this.ProgressAt(event.Place) + this._grip;
        this.Node.Emit(Slider.EventSlide, this);
    }

    private ProgressAt(world: Point) {
        const local = this.Node.ToLocal(world);
        const { x, y, width, height } = this.Node.Box;
        return this._direction === 'vertical' ? (local.y - y) / height : (local.x - x) / width;
    }
}
