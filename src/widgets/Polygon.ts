import type { Point } from '../engine/DisplayNode';

/** Reads an outline as a drawing writes it, "-40,0 0,-60 40,0" with y down, into points with y up. */
export function ReadOutline(outline: string): Point[] {
    const numbers = outline
        .split(/[\s,]+/)
        .filter(Boolean)
        .map(Number);
    const points: Point[] = [];
    for (let at = 0; at + 1 < numbers.length; at += 2) points.push({ x: numbers[at] ?? 0, y: -(numbers[at + 1] ?? 0) });
    return points;
}

export function IsInPolygon({ x, y }: Point, polygon: readonly Point[]) {
    let inside = false;
    let from = polygon.at(-1);
    for (const to of polygon) {
        if (from && from.y > y !== to.y > y && x < from.x + ((y - from.y) * (to.x - from.x)) / (to.y - from.y)) {
            inside = !inside;
        }
        from = to;
    }
    return inside;
}
