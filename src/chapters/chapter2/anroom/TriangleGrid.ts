import type { Point } from '../../../engine/DisplayNode';

/** A cell by its column and row; columns are half a triangle apart. */
export type Cell = Readonly<Point>;

/** Triangles that stand and hang in turn, side by side and row upon row. */
export class TriangleGrid {
    /** `_first`: the middle of cell (0, 0); `_size`: of one triangle. */
    constructor(
        private readonly _first: Point,
        private readonly _size: { readonly width: number; readonly height: number },
    ) {}

    /** The cell around a place, whether the board has it or not. */
    CellAt({ x, y }: Point): Cell {
        const { width, height } = this._size;
        return { x: Math.round((x - this._first.x) / (width / 2)), y: Math.round((y - this._first.y) / height) };
    }

    /** Where a thing lies in the cell: `drop` nearer to its broad side. */
    RestOf(cell: Cell, drop: number): Point {
        const { x, y } = this.MiddleOf(cell);
        return { x, y: IsUpward(cell) ? y - drop : y + drop };
    }

    /** The triangle's corners, `inset` from the edges of its box. */
    CornersOf(cell: Cell, inset: number): readonly Point[] {
        const { x, y } = this.MiddleOf(cell);
        const side = this._size.width / 2 - inset;
        const up = IsUpward(cell) ? 1 : -1;
        const base = y - up * (this._size.height / 2 - inset / 2);
        const tip = y + up * (this._size.height / 2 - inset);
        return [
            { x: x - side, y: base },
            { x, y: tip },
            { x: x + side, y: base },
        ];
    }

    private MiddleOf({ x, y }: Cell): Point {
        return { x: this._first.x + (x * this._size.width) / 2, y: this._first.y + y * this._size.height };
    }
}

export function IsUpward({ x, y }: Cell) {
    return (x + y) % 2 === 0;
}

/** Whether two cells share an edge. */
export function AreNeighbours(one: Cell, other: Cell) {
    if (one.y === other.y) return Math.abs(one.x - other.x) === 1;
    return one.x === other.x && other.y === one.y + (IsUpward(one) ? -1 : 1);
}

export function IsSame(one: Cell, other: Cell) {
    return one.x === other.x && one.y === other.y;
}
