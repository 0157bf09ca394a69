import { Component } from './Component';
import type { DisplayNode, Point } from './DisplayNode';
import { ScrollAxis } from './ScrollAxis';
import type { TouchEvent, WheelEvent } from './TouchEvent';
import { Tween } from './Tween';

/** How far a finger may stray on a button before it scrolls instead. */
const Slop = 16;
const WheelSeconds = 0.12;

/**
 * Moves a sheet behind a window. The sheet follows the finger and the mouse wheel, slides on and springs back from
 * its edges. What stands on it can be touched until the finger has moved; then the touch belongs to the sheet.
 * The window is the sheet's parent; a `Mask` on it hides the rest. The node raises "scrolling" whenever the sheet moves.
 */
export class ScrollView extends Component {
    static readonly EventScrolling = 'scrolling';

    protected _content: DisplayNode | null = null;
    protected _horizontal = false;
    protected _vertical = true;
    private readonly _x = new ScrollAxis();
    private readonly _y = new ScrollAxis();
    private _glide: Tween<ScrollView> | null = null;
    private _goal: Point = { x: 0, y: 0 };
    private _finger: number | null = null;
    private _dragging = false;

    /** The sheet. */
    get Content(): DisplayNode {
        if (!this._content) throw new Error(`${this.Node.Name} has no content to scroll`);
        return this._content;
    }

    /** The window. */
    get View(): DisplayNode {
        return this.Content.Parent ?? this.Node;
    }

    /** Whether a finger has the sheet. */
    get IsHeld() {
        return this._dragging;
    }

    /** How far the sheet has gone to the left: 0 shows its left edge. */
    get OffsetX() {
        return this._x.Offset;
    }

    set OffsetX(offset: number) {
        this._x.Offset = this._x.Nearest(offset);
        this.Place();
    }

    /** How far the sheet has gone up: 0 shows its upper edge. */
    get OffsetY() {
        return this._y.Offset;
    }

    set OffsetY(offset: number) {
        this._y.Offset = this._y.Nearest(offset);
        this.Place();
    }

    /** 0 at the left edge, 1 at the right. */
    get PercentHorizontal() {
        return this._x.Max > 0 ? this._x.Nearest(this._x.Offset) / this._x.Max : 0;
    }

    /** 1 at the top, 0 at the bottom. */
    get PercentVertical() {
        return this._y.Max > 0 ? 1 - this._y.Nearest(this._y.Offset) / this._y.Max : 1;
    }

    ScrollToTop(seconds = 0) {
        this.ScrollToOffset(this.OffsetX, 0, seconds);
    }

    ScrollToBottom(seconds = 0) {
        this.ScrollToOffset(this.OffsetX, this._y.Max, seconds);
    }

    ScrollToPercentHorizontal(percent: number, seconds = 0) {
        this.ScrollToOffset(percent * this._x.Max, this.OffsetY, seconds);
    }

    ScrollToPercentVertical(percent: number, seconds = 0) {
        this.ScrollToOffset(this.OffsetX, (1 - percent) * this._y.Max, seconds);
    }

    /** At once, or on the way for some seconds; a finger on the sheet stops it. */
    ScrollToOffset(x: number, y: number, seconds = 0) {
        this.StopAutoScroll();
        this._goal = { x: this._x.Nearest(x), y: this._y.Nearest(y) };
        const goal = { OffsetX: this._goal.x, OffsetY: this._goal.y };
        if (seconds > 0) this._glide = new Tween<ScrollView>(this).To(seconds, goal, 'quadOut').Start();
        else Object.assign(this, goal);
    }

    /** Ends every movement; the sheet stays where it is. */
    StopAutoScroll() {
        this._glide?.Stop();
        this._glide = null;
        this._x.Stop();
        this._y.Stop();
        this.Place();
    }

    override Ready() {
        this.View.Solid ??= true;
        this.Content.On('size-changed', this.Measure, this);
        this.View.On('size-changed', this.Measure, this);
        this.Measure();
    }

    override OnEnable() {
        this.Measure();
        this.Listen();
    }

    override OnDisable() {
        this.Deafen();
        this.StopAutoScroll();
    }

    override Update(seconds: number) {
        if (!this._dragging && !this._x.IsMoving && !this._y.IsMoving) return;
        this._x.Update(seconds);
        this._y.Update(seconds);
        this.Place();
    }

    /** `capture`: hears of a touch before what stands on the sheet does. */
    protected Listen(capture = true) {
        this.Node.On('touch-start', this.OnTouchStart, this, capture);
        this.Node.On('touch-move', this.OnTouchMove, this, capture);
        this.Node.On('touch-end', this.OnTouchEnd, this, capture);
        this.Node.On('touch-cancel', this.LetGo, this, capture);
        this.Node.On('mouse-wheel', this.OnWheel, this);
    }

    protected Deafen() {
        this.Node.Off('touch-start', this.OnTouchStart, this);
        this.Node.Off('touch-move', this.OnTouchMove, this);
        this.Node.Off('touch-end', this.OnTouchEnd, this);
        this.Node.Off('touch-cancel', this.LetGo, this);
        this.Node.Off('mouse-wheel', this.OnWheel, this);
        this.LetGo();
    }

    private OnTouchStart(event: TouchEvent) {
        if (event.Stopped || this._dragging) return;
        this._finger = event.Id;
        // A finger that catches a moving sheet presses nothing on it.
        if (this._x.IsMoving || this._y.IsMoving || this._glide?.IsRunning) this.Drag(event);
    }

    private OnTouchMove(event: TouchEvent) {
        if (event.Stopped || this._finger !== event.Id) return;
        if (this._dragging) {
            event.Stopped = true;
            const { x, y } = this.View.ToLocal(event.Place);
            this._x.Pull(-x);
            this._y.Pull(y);
            this.Place();
        } else if (this.IsMeant(event)) {
            this.Node.Stage?.Pointer.Claim(event.Id, this.Node);
            this.Drag(event);
        }
    }

    private OnTouchEnd(event: TouchEvent) {
        if (this._finger !== event.Id) return;
        event.Stopped ||= this._dragging;
        this.LetGo();
    }

    private LetGo() {
        this._finger = null;
        this._dragging = false;
        this._x.Release();
        this._y.Release();
    }

    private Drag(event: TouchEvent) {
        event.Stopped = true;
        this._dragging = true;
        this._glide?.Stop();
        const { x, y } = this.View.ToLocal(event.Place);
        if (this._x.Max > 0) this._x.Grasp(-x);
        if (this._y.Max > 0) this._y.Grasp(y);
    }

    /** Whether the finger has gone far enough, and more along the sheet's way than across it. */
    private IsMeant({ X: x, Y: y, StartX: startX, StartY: startY }: TouchEvent) {
        const wide = Math.abs(x - startX);
        const high = Math.abs(y - startY);
        const along = Math.max(this._x.Max > 0 ? wide : 0, this._y.Max > 0 ? high : 0);
        return along > Slop && along >= Math.max(wide, high);
    }

    private OnWheel(event: WheelEvent) {
        if (event.Stopped || this._dragging || (this._x.Max === 0 && this._y.Max === 0)) return;
        event.Stopped = true;
        const from = this._glide?.IsRunning ? this._goal : { x: this.OffsetX, y: this.OffsetY };
        // A plain mouse has one wheel, which turns a row as well as a column.
        const right = event.DeltaX || (this._y.Max === 0 ? event.DeltaY : 0);
        this.ScrollToOffset(from.x + right, from.y + event.DeltaY, WheelSeconds);
    }

    /** Takes over new sizes; the sheet's beginning stays where it was, if the sheet is still long enough. */
    private Measure() {
        const { width, height } = this.Content.BoxInParent;
        const view = this.View.Box;
        this._x.Resize(this._horizontal ? width : 0, view.width);
        this._y.Resize(this._vertical ? height : 0, view.height);
        if (!this._dragging) {
            this._x.Settle();
            this._y.Settle();
        }
        this.Place();
    }

    private Place() {
        const content = this.Content;
        const box = content.BoxInParent;
        const view = this.View.Box;
        const right = this._horizontal ? view.x - this._x.Offset - box.x : 0;
        const up = this._vertical ? view.y + view.height + this._y.Offset - box.y - box.height : 0;
        if (Math.abs(right) < 1e-6 && Math.abs(up) < 1e-6) return;
        content.MoveTo(content.X + right, content.Y + up);
        this.Node.Emit(ScrollView.EventScrolling, this);
    }
}
