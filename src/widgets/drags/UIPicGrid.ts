import { Component } from '../../engine/Component';
import type { Box, DisplayNode, Point } from '../../engine/DisplayNode';

/** Points to which dragged pictures stick: a lattice over its box, up to and on the right and upper edge. */
export class UIPicGrid extends Component {
    protected _spacing = 100;
    /** Of the first column and row, from the lower left corner. */
    protected _offset: [number, number] = [0, 0];
    /** How near a dragged picture must come to stick. */
    protected _radius = 5;
    /** Under it there are no points while it is shown. */
    protected _filter: DisplayNode | null = null;
    private _filterBox: Box | null = null;
    private _points: readonly Point[] = [];

    get Radius() {
        return this._radius;
    }

    /** In its own space, row by row from below, each from the left. */
    get Points() {
        return this._points;
    }

    override OnEnable() {
        this._filterBox = this._filter?.BoxIn(this.Node) ?? null;
        this._filter?.On('active-changed', this.Measure, this);
        this.Measure();
    }

    override OnDisable() {
        this._filter?.Off('active-changed', this.Measure, this);
        this._filterBox = null;
    }

    private Measure() {
        const filter = this._filter?.Active ? this._filterBox : null;
        this._points = GridPoints(this.Node.Box, this._spacing, this._offset, filter);
    }
}

export function GridPoints(box: Box, spacing: number, [right, up]: readonly [number, number], filter: Box | null) {
    const columns = stops(box.x, box.width, spacing, right);
    const rows = stops(box.y, box.height, spacing, up);
    const points = rows.flatMap((y) => columns.map((x) => ({ x, y })));
    return filter ? points.filter((point) => !isIn(filter, point)) : points;
}

/** From one end to the other in equal steps; the end itself always follows. */
function stops(from: number, length: number, step: number, offset: number) {
    const to = from + length;
    const places: number[] = [];
    if (step <= 0) return places;
    for (let place = from + offset; place <= to; place += step) places.push(Math.max(from, place));
    return [...places, to];
}

function isIn({ x, y, width, height }: Box, point: Point) {
    return point.x >= x && point.x <= x + width && point.y >= y && point.y <= y + height;
}
