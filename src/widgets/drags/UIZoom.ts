import { Component } from '../../engine/Component';
import type { DisplayNode } from '../../engine/DisplayNode';
import type { TouchEvent, WheelEvent } from '../../engine/TouchEvent';
import { FingerSpan } from './FingerSpan';

const Step = 0.05;

/** A picture behind a window that can be moved and made larger by fingers and wheel; it always fills the window. */
export class UIZoom extends Component {
    protected _maskNode: DisplayNode | null = null;
    protected _pickNode: DisplayNode | null = null;
    protected _minScale = 1;
    protected _maxScale = 2;
    /** The picture stays as it is. */
    Disable = false;
    private _span: number | null = null;

    ResetView() {
        const picture = this._pickNode;
        if (!picture) return;
        picture.Scale = 1;
        picture.MoveTo(0, 0);
    }

    override OnLoad() {
        const picture = this._pickNode;
        picture?.On('touch-start', this.OnTouchStart, this);
        picture?.On('touch-move', this.OnTouchMove, this);
        picture?.On('touch-end', this.LetGo, this);
        picture?.On('touch-cancel', this.LetGo, this);
        picture?.On('mouse-wheel', this.OnWheel, this);
    }

    private OnTouchStart() {
        if (!this.Disable) this._span = FingerSpan(this.Node);
    }

    private OnTouchMove(event: TouchEvent) {
        const picture = this._pickNode;
        if (this.Disable || !picture) return;
        const span = FingerSpan(this.Node);
        if (span !== null) this.Pinch(picture, span);
        else if (this._span === null) picture.MoveTo(picture.X + event.DeltaX, picture.Y + event.DeltaY);
        this.Cover(picture);
    }

    private Pinch(picture: DisplayNode, span: number) {
        const before = this._span ?? span;
        this._span = span;
        if (span > before) this.Grow(picture, Step);
        // Fingers alone never make it smaller than it was drawn.
        else if (span < before) this.Grow(picture, -Math.min(Step, Math.max(0, picture.Scale - 1)));
    }

    /** Away from oneself it becomes larger, as with maps. */
    private OnWheel(event: WheelEvent) {
        const picture = this._pickNode;
        if (this.Disable || !picture) return;
        this.Grow(picture, event.DeltaY < 0 ? Step : -Step);
        this.Cover(picture);
    }

    private Grow(picture: DisplayNode, by: number) {
        picture.Scale = Math.min(this._maxScale, Math.max(this._minScale, picture.Scale + by));
    }

    private LetGo() {
        this._span = null;
    }

    private Cover(picture: DisplayNode) {
        const window = this._maskNode;
        if (!window) return;
        const wide = Math.max(0, (picture.Width * picture.ScaleX - window.Width) / 2);
        const high = Math.max(0, (picture.Height * picture.ScaleY - window.Height) / 2);
        picture.MoveTo(clamp(picture.X, wide), clamp(picture.Y, high));
    }
}

function clamp(value: number, most: number) {
    return Math.min(most, Math.max(-most, value));
}
