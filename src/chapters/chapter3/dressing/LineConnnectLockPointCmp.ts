import { Component } from '../../../engine/Component';
import type { Point } from '../../../engine/DisplayNode';
import type { TouchEvent } from '../../../engine/TouchEvent';
import { Tween } from '../../../engine/Tween';
import { UIButton } from '../../../widgets/buttons/UIButton';
import { KGUIEvent } from '../../../widgets/KGUIEvent';
import type { UISprite } from '../../../widgets/pictures/UISprite';

/** How far a finger has to move before it drags. */
const Slack = 16;
const GlideTime = 1 / 3;

/** A pin on the board of threads: one can tap it, or drag it. */
export class LineConnnectLockPointCmp extends Component {
    /** Around a chosen pin. */
    protected _selectIcon: UISprite | null = null;
    readonly OnTapped = new KGUIEvent();
    readonly OnDropped = new KGUIEvent();
    private _isDragged = false;
    private _glide?: Tween;

    Select(isSelected: boolean) {
        if (this._selectIcon) this._selectIcon.Node.Active = isSelected;
    }

    GlideTo({ x: X, y: Y }: Point) {
        this._glide?.Stop();
        this._glide = new Tween(this.Node).To(GlideTime, { X, Y }, 'sineInOut').Start();
    }

    override OnEnable() {
        this.Node.On('touch-start', this.OnStart, this);
        this.Node.On('touch-move', this.OnMove, this);
        this.Node.On('touch-end', this.OnEnd, this);
        this.Node.On('touch-cancel', this.OnEnd, this);
        this.Node.On(UIButton.EventClick, this.OnClick, this);
    }

    override OnDisable() {
        this.Node.OffOwner(this);
    }

    private OnStart() {
        this._isDragged = false;
        this.Node.SiblingIndex = Number.POSITIVE_INFINITY;
    }

    private OnMove({ X, Y, StartX, StartY, Place: finger }: TouchEvent) {
        this._isDragged ||= Math.hypot(X - StartX, Y - StartY) > Slack;
        if (!this._isDragged) return;
        this._glide?.Stop();
        const { x, y } = this.Node.InParent(finger);
        this.Node.MoveTo(x, y);
    }

    private OnEnd() {
        if (this._isDragged) this.OnDropped.dispatch();
    }

    /** The pin is always under the finger, so the button takes the end of a drag for a click. */
    private OnClick() {
        if (!this._isDragged) this.OnTapped.dispatch();
    }
}
