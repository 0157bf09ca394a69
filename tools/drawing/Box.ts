import { Apply, type Matrix, type Point } from './Matrix';

/** A box in a file's space, where y points down. */
export interface Box {
    left: number;
    top: number;
    right: number;
    bottom: number;
}

export function Union(one: Box | null, other: Box | null): Box | null {
    if (!one || !other) return one ?? other;
    return {
        left: Math.min(one.left, other.left),
        top: Math.min(one.top, other.top),
        right: Math.max(one.right, other.right),
        bottom: Math.max(one.bottom, other.bottom),
    };
}

export function Intersect(one: Box | null, other: Box | null): Box | null {
    if (!one || !other) return null;
    const box = {
        left: Math.max(one.left, other.left),
        top: Math.max(one.top, other.top),
        right: Math.min(one.right, other.right),
        bottom: Math.min(one.bottom, other.bottom),
    };
    return box.left <= box.right && box.top <= box.bottom ? box : null;
}

export function Covers(one: Box, other: Box) {
    return one.left <= other.left && one.top <= other.top && one.right >= other.right && one.bottom >= other.bottom;
}

/** The upright box around a box that is moved, turned or scaled. */
export function Around(box: Box, matrix: Matrix): Box {
    const corners: Point[] = [
        [box.left, box.top],
        [box.right, box.top],
        [box.left, box.bottom],
        [box.right, box.bottom],
    ];
    const places = corners.map((corner) => Apply(matrix, corner));
    const xs = places.map(([x]) => x);
    const ys = places.map(([, y]) => y);
    return { left: Math.min(...xs), top: Math.min(...ys), right: Math.max(...xs), bottom: Math.max(...ys) };
}

export function Middle(box: Box): Point {
    return [(box.left + box.right) / 2, (box.top + box.bottom) / 2];
}

export function Area(box: Box) {
    return (box.right - box.left) * (box.bottom - box.top);
}
