import { Component } from '../engine/Component';
import type { Point } from '../engine/DisplayNode';
import type { TouchEvent } from '../engine/TouchEvent';
import { KGUIEvent } from './KGUIEvent';
import { PlaySound } from './PlaySound';
import { IsInPolygon, ReadOutline } from './Polygon';

/** A finger that slid further than this meant something else. */
const TapRange = 20;

/** A tap area with an outline of its own, for things that are no rectangle. */
export class UIPolygonButton extends Component {
    /** The corners in the part's own coordinates, as in an SVG's `points`; the part needs a `transform`. */
    protected _outline = '';
    protected _audioId = 3;
    private _polygon: readonly Point[] = [];

    readonly OnNodeClicked = new KGUIEvent();

    override OnLoad() {
        this._polygon = ReadOutline(this._outline);
    }

    override OnEnable() {
        this.Node.On('touch-end', this.OnTouchEnd, this);
        this.Node.On('touch-cancel', this.OnTouchCancel, this);
    }

    override OnDisable() {
        this.Node.OffOwner(this);
    }

    private OnTouchEnd(event: TouchEvent) {
        if (event.Stopped || Math.hypot(event.X - event.StartX, event.Y - event.StartY) > TapRange) return;
        if (IsInPolygon(this.Node.ToLocal({ x: event.X, y: event.Y }), this._polygon)) this.OnNodeClicked.dispatch();
        PlaySound(this._audioId);
    }

    private OnTouchCancel(event: TouchEvent) {
        event.PassThrough = true;
    }
}
