import type { Point } from '../../engine/DisplayNode';

interface Point3 extends Point {
    readonly z: number;
}

export function GetDistanceV2(a: Point, b: Point) {
    return Math.hypot(b.x - a.x, b.y - a.y);
}

export function GetDistanceV3(a: Point3, b: Point3) {
    return Math.hypot(b.x - a.x, b.y - a.y, b.z - a.z);
}

/** Edges and corners are inside. */
export function PointInTriangle(p: Point, a: Point, b: Point, c: Point) {
    const sides = [Turn(a, b, p), Turn(b, c, p), Turn(c, a, p)];
    return sides.every((side) => side >= 0) || sides.every((side) => side <= 0);
}

export class LineUtility {
    /** Whether the lines from `a` to `b` and from `c` to `d` really cross: to touch is not enough. */
    static LineIntersect(a: Point, b: Point, c: Point, d: Point) {
        return Turn(a, b, c) * Turn(a, b, d) < 0 && Turn(c, d, a) * Turn(c, d, b) < 0;
    }
}

/** Above 0 when the way from `a` over `b` to `c` turns left, 0 when it goes straight. */
function Turn(a: Point, b: Point, c: Point) {
    return (b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x);
}
