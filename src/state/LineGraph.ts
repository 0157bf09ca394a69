import { LineUtility } from '../core/utils/PointUtil';
import type { Point } from '../engine/DisplayNode';

/** A pin of the line lock. */
export interface LinePointOption {
    readonly uuid: string;
    readonly position: Point;
}

/** A thread between two pins. */
export interface LineOption {
    readonly id: number;
    readonly start: string;
    readonly end: string;
}

export type LinePoints = ReadonlyMap<string, LinePointOption>;

const Radius = 200;
const PointCount = 12;

/** One closed loop over all pins. */
export const LineOptions: readonly LineOption[] = [
    ['0', '5'],
    ['0', '7'],
    ['1', '6'],
    ['1', '8'],
    ['2', '7'],
    ['2', '9'],
    ['3', '8'],
    ['3', '10'],
    ['4', '9'],
    ['4', '11'],
    ['5', '10'],
    ['6', '11'],
].map(([start = '', end = ''], place) => ({ id: place + 1, start, end }));

/** Like the hours of a clock, but from three o'clock on, and backwards. */
export function PointsInCircle(): LinePoints {
    const points = Array.from({ length: PointCount }, (_, place): LinePointOption => {
        const angle = (place * 2 * Math.PI) / PointCount;
        return { uuid: `${place}`, position: { x: Radius * Math.cos(angle), y: Radius * Math.sin(angle) } };
    });
    return new Map(points.map((point) => [point.uuid, point]));
}

/** Two pins change places. */
export function Switch(points: LinePoints, one: string, other: string): LinePoints {
    const [first, second] = [points.get(one), points.get(other)];
    if (!first || !second) throw new Error(`the line lock has no pins ${one} and ${other}`);
    return new Map([
        ...points,
        [one, { ...first, position: second.position }],
        [other, { ...second, position: first.position }],
    ]);
}

/** Threads that meet at a pin do not cross. */
export function HasCrossing(lines: readonly LineOption[], points: LinePoints) {
    const ends = lines.flatMap(({ start, end }) => {
        const [from, to] = [points.get(start)?.position, points.get(end)?.position];
        return from && to ? [[from, to] as const] : [];
    });
    return ends.some(([a, b]) => ends.some(([c, d]) => LineUtility.LineIntersect(a, b, c, d)));
}
