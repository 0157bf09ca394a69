import type { Box, NodeEvents, Point } from './DisplayNode';
import { Emitter } from './Emitter';

/**
 * A box in the plane, and the ways between its own space and those around it. y points up, x to the right, in units of
 * the 1680 x 756 design; the origin of what stands in it is its anchor.
 */
export abstract class Placement extends Emitter<NodeEvents> {
    ScaleX = 1;
    ScaleY = 1;
    /** Degrees, anticlockwise; may pass 360. */
    Angle = 0;
    private _x = 0;
    private _y = 0;
    private _width = 0;
    private _height = 0;
    private _anchorX = 0.5;
    private _anchorY = 0.5;

    /** In whose space it stands. */
    abstract get Parent(): Placement | null;

    get X() {
        return this._x;
    }

    set X(x: number) {
        this.MoveTo(x, this._y);
    }

    get Y() {
        return this._y;
    }

    set Y(y: number) {
        this.MoveTo(this._x, y);
    }

    MoveTo(x: number, y: number) {
        if (x === this._x && y === this._y) return;
        this._x = x;
        this._y = y;
        if (this.Hears('moved')) this.Emit('moved');
    }

    /** Both directions at once; reads the horizontal one. */
    get Scale() {
        return this.ScaleX;
    }

    set Scale(scale: number) {
        this.ScaleX = scale;
        this.ScaleY = scale;
    }

    get Width() {
        return this._width;
    }

    set Width(width: number) {
        this.Resize(width, this._height);
    }

    get Height() {
        return this._height;
    }

    set Height(height: number) {
        this.Resize(this._width, height);
    }

    Resize(width: number, height: number) {
        if (width === this._width && height === this._height) return;
        this._width = width;
        this._height = height;
        this.Emit('size-changed');
    }

    get AnchorX() {
        return this._anchorX;
    }

    get AnchorY() {
        return this._anchorY;
    }

    /** Where the origin lies in the box, from the lower left corner: 0.5, 0.5 is the middle. */
    SetAnchor(x: number, y: number) {
        this._anchorX = x;
        this._anchorY = y;
    }

    /** The node's own box, around its origin. */
    get Box(): Box {
        return {
            x: -this._anchorX * this._width,
            y: -this._anchorY * this._height,
            width: this._width,
            height: this._height,
        };
    }

    Contains(local: Point) {
        const box = this.Box;
        return local.x >= box.x && local.y >= box.y && local.x <= box.x + box.width && local.y <= box.y + box.height;
    }

    /** From this node's own space to its parent's. */
    ToParent({ x, y }: Point): Point {
        const turn = (this.Angle * Math.PI) / 180;
        const cos = Math.cos(turn);
        const sin = Math.sin(turn);
        const wide = x * this.ScaleX;
        const high = y * this.ScaleY;
        return { x: this._x + wide * cos - high * sin, y: this._y + wide * sin + high * cos };
    }

    FromParent({ x, y }: Point): Point {
        const turn = (this.Angle * Math.PI) / 180;
        const cos = Math.cos(turn);
        const sin = Math.sin(turn);
        const right = x - this._x;
        const up = y - this._y;
        return { x: (right * cos + up * sin) / this.ScaleX, y: (up * cos - right * sin) / this.ScaleY };
    }

    ToWorld(local: Point): Point {
        const place = this.ToParent(local);
        return this.Parent ? this.Parent.ToWorld(place) : place;
    }

    ToLocal(world: Point): Point {
        return this.FromParent(this.InParent(world));
    }

    /** Where a place of the stage is for the parent: the node can be moved there. */
    InParent(world: Point): Point {
        return this.Parent ? this.Parent.ToLocal(world) : world;
    }

    /** The upright box around this node's own, in world space. */
    get WorldBox(): Box {
        return around(this.Box, (corner) => this.ToWorld(corner));
    }

    /** The upright box around this node's own, as another node on the stage sees it. */
    BoxIn(other: Placement): Box {
        return around(this.Box, (corner) => other.ToLocal(this.ToWorld(corner)));
    }

    get BoxInParent(): Box {
        return around(this.Box, (corner) => this.ToParent(corner));
    }
}

function around(box: Box, place: (corner: Point) => Point): Box {
    const corners = [0, 1, 2, 3].map((n) =>
        place({ x: box.x + (n & 1 ? box.width : 0), y: box.y + (n & 2 ? box.height : 0) }),
    );
    const left = Math.min(...corners.map((corner) => corner.x));
    const bottom = Math.min(...corners.map((corner) => corner.y));
    return {
        x: left,
        y: bottom,
        width: Math.max(...corners.map((corner) => corner.x)) - left,
        height: Math.max(...corners.map((corner) => corner.y)) - bottom,
    };
}
