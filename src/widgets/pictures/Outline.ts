import type { Box, Point } from '../../engine/DisplayNode';

/** The points of an arc, from one angle to another in degrees. */
export function Arc(x: number, y: number, wide: number, high: number, from: number, to: number, segments: number) {
    return Array.from({ length: segments + 1 }, (_, index): Point => {
        const angle = ((from + ((to - from) * index) / segments) * Math.PI) / 180;
        return { x: x + wide * Math.cos(angle), y: y + high * Math.sin(angle) };
    });
}

/** The nearest point within the box. */
export function ClampInto({ x, y }: Point, box: Box): Point {
    return {
        x: Math.min(box.x + box.width, Math.max(box.x, x)),
        y: Math.min(box.y + box.height, Math.max(box.y, y)),
    };
}
