import type { DisplayNode, Point } from '../../engine/DisplayNode';
import type { TouchEvent } from '../../engine/TouchEvent';
import { Touchable } from '../Touchable';
import type { UIPicGrid } from './UIPicGrid';

/**
 * A picture that can be moved and comes to rest with its magnet on a point of a grid. It stands below the grid's
 * node; its own node tells when the player has let go.
 */
export class UIPicDrag extends Touchable {
    static readonly UIPICDRAG_EVENT_TOUCH_UP = 'UIPICDRAG_EVENT_TOUCH_UP';

    protected _grid: UIPicGrid | null = null;
    /** The point of the picture that sticks. */
    protected _magnet: DisplayNode | null = null;
    private _touching = false;
    /** From the picture to the finger. */
    private _grip: Point = { x: 0, y: 0 };
    /** From the picture to its magnet. */
    private _reach: Point = { x: 0, y: 0 };

    override OnEnable() {
        this._reach = minus(this.MagnetPlace(), { x: this.Node.X, y: this.Node.Y });
        super.OnEnable();
    }

    override OnDisable() {
        super.OnDisable();
        this._touching = false;
    }

    protected override OnTouchStart(event: TouchEvent) {
        if (event.Stopped || this._touching) return;
        event.Stopped = true;
        this._touching = true;
        this.Node.SiblingIndex = Number.POSITIVE_INFINITY;
        this._grip = minus(this.FingerPlace(event), { x: this.Node.X, y: this.Node.Y });
    }

    protected override OnTouchMove(event: TouchEvent) {
        if (event.Stopped || !this._touching) return;
        event.Stopped = true;
        const place = minus(this.FingerPlace(event), this._grip);
        const magnet = { x: place.x + this._reach.x, y: place.y + this._reach.y };
        const caught = this._grid?.Points.find((point) => distance(point, magnet) < (this._grid?.Radius ?? 0));
        const to = caught ? minus(caught, this._reach) : place;
        this.Node.MoveTo(to.x, to.y);
    }

    protected override OnTouchEnd(event: TouchEvent) {
        if (event.Stopped || !this._touching) return;
        event.Stopped = true;
        this._touching = false;
        this.Land();
        this.Node.Emit(UIPicDrag.UIPICDRAG_EVENT_TOUCH_UP);
    }

    protected override OnTouchCancel(event: TouchEvent) {
        if (event.Stopped || !this._touching) return;
        event.Stopped = true;
        this._touching = false;
    }

    private Land() {
        const magnet = this.MagnetPlace();
        const nearest = NearestPoint(this._grid?.Points ?? [], magnet);
        if (nearest) this.Node.MoveTo(this.Node.X + nearest.x - magnet.x, this.Node.Y + nearest.y - magnet.y);
    }

    private MagnetPlace() {
        const magnet = this._magnet ?? this.Node;
        const world = magnet.ToWorld({ x: 0, y: 0 });
        return this._grid?.Node.ToLocal(world) ?? world;
    }

    private FingerPlace({ Place: finger }: TouchEvent) {
        return this._grid?.Node.ToLocal(finger) ?? finger;
    }
}

/** Of equally near ones the last. */
export function NearestPoint(points: readonly Point[], to: Point) {
    let nearest: Point | null = null;
    for (const point of points) {
        if (!nearest || distance(point, to) <= distance(nearest, to)) nearest = point;
    }
    return nearest;
}

function minus(a: Point, b: Point): Point {
    return { x: a.x - b.x, y: a.y - b.y };
}

function distance(a: Point, b: Point) {
    return Math.hypot(a.x - b.x, a.y - b.y);
}
