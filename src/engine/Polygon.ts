import type { Point } from './DisplayNode';

// Outlines are lists of corners, closed from the last to the first, and run anticlockwise.

/** Two directions that differ less count as one. */
const Hair = 1e-6;

/** Where each point lies in a picture that is centred on (0, 0): from its upper left corner, 0 to 1. */
export function computeUv(points: readonly Point[], width: number, height: number): readonly Point[] {
    const within = (part: number) => Math.min(1, Math.max(0, part));
    return points.map(({ x, y }) => ({
        x: within((x + width / 2) / width),
        y: within(1 - (y + height / 2) / height),
    }));
}

export function isInPolygon({ x, y }: Point, polygon: readonly Point[]) {
    const above = edgesOf(polygon).filter(([a, b]) => {
        if (a.x === b.x || x <= Math.min(a.x, b.x) || x > Math.max(a.x, b.x) || y > Math.max(a.y, b.y)) return false;
        return a.y === b.y || y <= a.y + ((x - a.x) * (b.y - a.y)) / (b.x - a.x);
    });
    return above.length % 2 === 1;
}

/** On the edge from c to a it is outside, so that a point belongs to one of two triangles that share it. */
export function isInTriangle(point: Point, a: Point, b: Point, c: Point) {
    return turn(a, b, point) >= 0 && turn(b, c, point) >= 0 && turn(c, a, point) > 0;
}

/** Cuts an outline into triangles, ear by ear: three places in the list for each. */
export function splitPolygon(polygon: readonly Point[]): readonly number[] {
    const rest = polygon.map((point, place) => ({ point, place }));
    const triangles: number[] = [];
    // An outline that runs clockwise or crosses itself may have no ear: one round without any is the last.
    for (let at = 0, idle = 0; rest.length > 3 && idle < rest.length; ) {
        const ear = [0, 1, 2].map((step) => rest[(at + step) % rest.length]);
        const [a, b, c] = ear;
        if (!a || !b || !c) break;
        const isFree = () =>
            !rest.some((one) => !ear.includes(one) && isInTriangle(one.point, a.point, b.point, c.point));
        if (turn(a.point, b.point, c.point) < 0 || !isFree()) {
            at = (at + 1) % rest.length;
            idle++;
            continue;
        }
        triangles.push(a.place, b.place, c.place);
        rest.splice(rest.indexOf(b), 1);
        at %= rest.length;
        idle = 0;
    }
    const [first = 0, ...others] = polygon.length > 3 ? rest.map(({ place }) => place) : [0, 1, 2];
    for (let place = 1; place < others.length; place++) {
        triangles.push(first, others[place - 1] ?? 0, others[place] ?? 0);
    }
    return triangles;
}

/** The pieces into which a cut from `start` to `end` divides an outline; none if it does not get through. */
export function lineCutPolygon(start: Point, end: Point, polygon: readonly Point[]): Point[][] {
    const outline = withCuts(start, end, polygon);
    const cuts = outline.filter(({ isCut }) => isCut).map(({ point }) => point);
    if (cuts.length < 2) return [];
    const first = outline.findIndex(({ isCut }) => isCut);
    const beginsAside = isAsideFirst(cuts, polygon);
    const main: Point[] = [];
    const pieces: Point[][] = [];
    let aside: Point[] | null = null;
    for (const [step, { point, isCut }] of [...outline.slice(first), ...outline.slice(0, first)].entries()) {
        if (!isCut) {
            (aside ?? main).push(point);
            continue;
        }
        main.push(point);
        if (aside) pieces.push([...aside, point]);
        aside = aside || (step === 0 && !beginsAside) ? null : [point];
    }
    if (aside && !beginsAside && aside.length > 1) pieces.push([...aside, ...cuts.slice(0, 1)]);
    else if (aside) main.push(...aside.slice(1));
    const whole = [...pieces, main].filter((piece) => piece.length > 2);
    return whole.length > 1 ? whole : [];
}

interface Corner {
    readonly point: Point;
    readonly isCut: boolean;
}

/** The outline with a corner more wherever the cut crosses it. */
function withCuts(start: Point, end: Point, polygon: readonly Point[]): readonly Corner[] {
    const meets = (point: Point) => sideOf(start, end, point) === 0 && isBetween(point, start, end);
    return edgesOf(polygon).flatMap(([a, b]) => {
        const corner = { point: a, isCut: meets(a) };
        const [from, to] = [sideOf(start, end, a), sideOf(start, end, b)];
        const [before, after] = [sideOf(a, b, start), sideOf(a, b, end)];
        if (from * to >= 0 || before * after > 0) return [corner];
        const part = turn(start, end, a) / (turn(start, end, a) - turn(start, end, b));
        const point = { x: a.x + (b.x - a.x) * part, y: a.y + (b.y - a.y) * part };
        return [corner, { point, isCut: true }];
    });
}

/** Whether what follows the first cut point lies beside the main piece. */
function isAsideFirst(cuts: readonly Point[], polygon: readonly Point[]) {
    const [first, second, last] = [cuts[0], cuts[1], cuts.at(-1)];
    if (!first || !second || !last) return false;
    const isInside = (a: Point, b: Point) => {
        const middle = { x: (a.x + b.x) / 2, y: (a.y + b.y) / 2 };
        const isOnEdge = ([c, d]: readonly [Point, Point]) => sideOf(c, d, middle) === 0 && isBetween(middle, c, d);
        return isInPolygon(middle, polygon) || edgesOf(polygon).some(isOnEdge);
    };
    const way = (to: Point) => Math.hypot(to.x - first.x, to.y - first.y);
    return cuts.length > 2 && way(second) > way(last) ? !isInside(first, last) : isInside(first, second);
}

function edgesOf(polygon: readonly Point[]) {
    return polygon.map((point, place): readonly [Point, Point] => [
        point,
        polygon[(place + 1) % polygon.length] ?? point,
    ]);
}

/** More than 0 when the way from a over b to c turns left. */
function turn(a: Point, b: Point, c: Point) {
    return (b.x - a.x) * (c.y - b.y) - (b.y - a.y) * (c.x - b.x);
}

function sideOf(a: Point, b: Point, point: Point) {
    const side = turn(a, b, point);
    return Math.abs(side) < Hair ? 0 : Math.sign(side);
}

function isBetween({ x, y }: Point, a: Point, b: Point) {
    const isWithin = (value: number, one: number, other: number) =>
        value >= Math.min(one, other) - Hair && value <= Math.max(one, other) + Hair;
    return isWithin(x, a.x, b.x) && isWithin(y, a.y, b.y);
}
