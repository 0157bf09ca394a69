import { expect, test } from 'vitest';
import type { Point } from './DisplayNode';
import { computeUv, isInPolygon, lineCutPolygon, splitPolygon } from './Polygon';

const points = (...numbers: number[]) =>
    Array.from({ length: numbers.length / 2 }, (_, place) => ({
        x: numbers[2 * place] ?? 0,
        y: numbers[2 * place + 1] ?? 0,
    }));

function areaOf(polygon: readonly Point[]) {
    return polygon.reduce((sum, { x, y }, place) => {
        const next = polygon[(place + 1) % polygon.length] ?? { x, y };
        return sum + (x * next.y - next.x * y) / 2;
    }, 0);
}

const square = points(-50, -50, 50, -50, 50, 50, -50, 50);
const pentagon = points(0, 60, -57, 18, -35, -48, 35, -48, 57, 18);
/** A U, open above. */
const bay = points(-60, -60, 60, -60, 60, 60, 20, 60, 20, -20, -20, -20, -20, 60, -60, 60);

test.each([
    ['a square', square, 2],
    ['a pentagon', pentagon, 3],
    ['a bay', bay, 6],
])('%s falls into triangles that fill it', (_, polygon, count) => {
    const places = splitPolygon(polygon);
    const triangles = Array.from({ length: places.length / 3 }, (_, triangle) =>
        places.slice(3 * triangle, 3 * triangle + 3).map((place) => polygon[place] ?? { x: 0, y: 0 }),
    );
    expect(triangles).toHaveLength(count);
    expect(triangles.every((triangle) => areaOf(triangle) > 0)).toBe(true);
    expect(triangles.reduce((sum, triangle) => sum + areaOf(triangle), 0)).toBeCloseTo(areaOf(polygon));
});

test('an outline without ears comes to an end, too', () => {
    expect(splitPolygon([...square].reverse()).length).toBe(6);
});

test('points know their place in the picture, and whether they are inside', () => {
    expect(computeUv(points(-100, 50, 100, -50, 0, 0, 500, 500), 200, 100)).toEqual(points(0, 0, 1, 1, 0.5, 0.5, 1, 0));
    expect(points(0, 0, -40, 0, 40, 59).map((point) => isInPolygon(point, bay))).toEqual([false, true, true]);
});

test.each([
    ['straight through', square, [0, -90, 0, 90], [5000, 5000]],
    ['from corner to corner', square, [-50, -50, 50, 50], [5000, 5000]],
    ['beside it', square, [90, -90, 90, 90], []],
    ['touching one corner', square, [0, 100, 100, 0], []],
    ['ending inside', square, [0, -90, 0, 0], []],
    ['across both arms of a bay', bay, [-90, 20, 90, 20], [1600, 1600, 8000]],
])('a cut %s', (_, polygon, [x = 0, y = 0, toX = 0, toY = 0], areas) => {
    const pieces = lineCutPolygon({ x, y }, { x: toX, y: toY }, polygon);
    expect(pieces.map((piece) => Math.round(Math.abs(areaOf(piece)))).sort((a, b) => a - b)).toEqual(areas);
});
