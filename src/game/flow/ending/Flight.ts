import type { Point } from '../../../engine/DisplayNode';

/** A way from point to point, flown at one speed. */
export class Flight {
    /** How far each point lies from the first, along the way. */
    private readonly _miles: readonly number[];

    constructor(private readonly _points: readonly Point[]) {
        let way = 0;
        this._miles = _points.map((point, index) => {
            const before = _points[index - 1] ?? point;
            way += Math.hypot(point.x - before.x, point.y - before.y);
            return way;
        });
    }

    /** Where one is after that way, and the direction of the stretch on which one is; it rests on the last point. */
    At(way: number): { readonly place: Point; readonly ahead: Point } | undefined {
        const next = this._miles.findIndex((mile) => mile > way);
        const end = next < 0 ? this._points.length - 1 : Math.max(next, 1);
        const [from, to] = [this._points[end - 1], this._points[end]];
        const [start = 0, stop = 0] = [this._miles[end - 1], this._miles[end]];
        if (!from || !to) return undefined;
        const part = Math.min((way - start) / (stop - start || 1), 1);
        const ahead = { x: to.x - from.x, y: to.y - from.y };
        return { place: { x: from.x + ahead.x * part, y: from.y + ahead.y * part }, ahead };
    }
}
