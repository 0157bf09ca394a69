import { Component } from '../../engine/Component';
import type { Point } from '../../engine/DisplayNode';
import { isInPolygon } from '../../engine/Polygon';

/** An outline for things that are no rectangle. */
export class UIPolygon extends Component {
    /** The corners in the part's own coordinates, as in an SVG's `points`; the part needs a `transform`. */
    protected _outline = '';
    private _corners: readonly Point[] = [];

    override Ready() {
        this._corners = ReadCorners(this._outline);
    }

    Contains(world: Point) {
        return isInPolygon(this.Node.ToLocal(world), this._corners);
    }
}

/** From "-40,0 0,-60 40,0", where y points down, to points of the stage. */
function ReadCorners(outline: string) {
    const numbers = outline
        .split(/[\s,]+/)
        .filter(Boolean)
        .map(Number);
    const corners: Point[] = [];
    for (let at = 0; at + 1 < numbers.length; at += 2)
        corners.push({ x: numbers[at] ?? 0, y: -(numbers[at + 1] ?? 0) });
    return corners;
}
