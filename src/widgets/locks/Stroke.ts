import type { Point } from '../../engine/DisplayNode';

/**
 * The points that a finger comes near on its way, in the order in which it passes them. A quick finger is seen only
 * now and then: what lies between two places counts as touched.
 */
export function PassedPoints(points: readonly Point[], from: Point, to: Point, reach: number) {
    const way = { x: to.x - from.x, y: to.y - from.y };
    const length = way.x ** 2 + way.y ** 2;
    return points
        .map((point, index) => {
            const along = length ? ((point.x - from.x) * way.x + (point.y - from.y) * way.y) / length : 0;
            const part = Math.max(0, Math.min(1, along));
            const distance = Math.hypot(from.x + part * way.x - point.x, from.y + part * way.y - point.y);
            return { index, part, distance };
        })
        .filter(({ distance }) => distance < reach)
        .sort((a, b) => a.part - b.part)
        .map(({ index }) => index);
}
