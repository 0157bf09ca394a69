import svgpath from 'svgpath';
import type { Box } from './Box';
import type { Matrix, Point } from './Matrix';
import { type Element, Refuse } from './Source';
import type { Style } from './Style';

/** A line (two points) or a cubic curve (four). */
type Segment = readonly Point[];

interface Line {
    segments: Segment[];
    closed: boolean;
}

interface Pen {
    /** Half the stroke's width. */
    half: number;
    cap: string;
    join: string;
    limit: number;
}

/** The exact box of a shape, as it stands after `matrix`, with its stroke where it has one. */
export function BoxOfShape(element: Element, style: Style, matrix: Matrix): Box | null {
    const lines = outline(element);
    if (!lines.some((line) => line.segments.length)) return null;
    const pen = penOf(style);
    const [a, b, c, d, e, f] = matrix;
    const [left, right] = reach(lines, [a, c], pen);
    const [top, bottom] = reach(lines, [b, d], pen);
    return { left: left + e, right: right + e, top: top + f, bottom: bottom + f };
}

function penOf(style: Style): Pen | null {
    if ((style.stroke ?? 'none') === 'none') return null;
    return {
        half: Number.parseFloat(style['stroke-width'] ?? '1') / 2,
        cap: style['stroke-linecap'] ?? 'butt',
        join: style['stroke-linejoin'] ?? 'miter',
        limit: Number(style['stroke-miterlimit'] ?? 4),
    };
}

/** How far the lines reach along a direction: the least and the greatest product of it with any painted point. */
function reach(lines: Line[], along: Point, pen: Pen | null): [number, number] {
    let least = Number.POSITIVE_INFINITY;
    let greatest = Number.NEGATIVE_INFINITY;
    const add = (value: number, spread = 0) => {
        least = Math.min(least, value - spread);
        greatest = Math.max(greatest, value + spread);
    };
    const round = (pen?.half ?? 0) * Math.hypot(...along);
    /** The stroke's two edges where it runs in the direction `way`. */
    const side = (way: Point) => (pen?.half ?? 0) * Math.abs(along[1] * way[0] - along[0] * way[1]);

    for (const { segments, closed } of lines) {
        segments.forEach((segment, index) => {
            const first = dot(along, segment[0] as Point);
            const last = dot(along, segment.at(-1) as Point);
            const [start, end] = [wayOf(segment), wayOf([...segment].reverse())];
            add(first, start ? side(start) : round);
            add(last, end ? side(end) : round);
            for (const t of turns(segment, along)) add(valueAt(segment, along, t), round);
            if (!pen) return;
            const next = segments[index + 1] ?? (closed ? segments[0] : undefined);
            const on = next && wayOf(next);
            if (!end || (next && !on)) return;
            const arrival: Point = [-end[0], -end[1]];
            if (next && on) addJoin(add, last, arrival, on, along, pen, round);
            else addCap(add, last, arrival, along, pen, round);
            if (index === 0 && !closed && start) addCap(add, first, [-start[0], -start[1]], along, pen, round);
        });
    }
    return [least, greatest];
}

type Add = (value: number, spread?: number) => void;

function addJoin(add: Add, at: number, arrival: Point, on: Point, along: Point, pen: Pen, round: number) {
    if (pen.join === 'round') add(at, round);
    if (pen.join !== 'miter') return;
    const sharpness = Math.sqrt((1 + dot(arrival, on)) / 2);
    if (sharpness * pen.limit < 1) return;
    const tip: Point = [arrival[0] - on[0], arrival[1] - on[1]];
    const length = Math.hypot(...tip);
    if (length > 1e-9) add(at + (dot(along, tip) * pen.half) / (length * sharpness));
}

function addCap(add: Add, at: number, way: Point, along: Point, pen: Pen, round: number) {
    if (pen.cap === 'round') add(at, round);
    if (pen.cap === 'square')
        add(at + pen.half * dot(along, way), pen.half * Math.abs(along[1] * way[0] - along[0] * way[1]));
}

function dot([a, b]: Point, [c, d]: Point) {
    return a * c + b * d;
}

/** The direction in which a segment sets out, one unit long; nothing for a mere point. */
function wayOf(segment: Segment): Point | null {
    const [x, y] = segment[0] as Point;
    for (const [toX, toY] of segment) {
        const length = Math.hypot(toX - x, toY - y);
        if (length > 1e-9) return [(toX - x) / length, (toY - y) / length];
    }
    return null;
}

function valueAt(segment: Segment, along: Point, t: number) {
    const [a = 0, b = 0, c = 0, d = 0] = segment.map((point) => dot(along, point));
    const s = 1 - t;
    return s * s * s * a + 3 * s * s * t * b + 3 * s * t * t * c + t * t * t * d;
}

/** Where a curve turns back along a direction. */
function turns(segment: Segment, along: Point): number[] {
    if (segment.length < 4) return [];
    const [p = 0, q = 0, r = 0, s = 0] = segment.map((point) => dot(along, point));
    const a = s - 3 * r + 3 * q - p;
    const b = 2 * (r - 2 * q + p);
    const c = q - p;
    const found = Math.abs(a) < 1e-9 ? [-c / b] : [];
    const root = b * b - 4 * a * c;
    if (!found.length && root >= 0) found.push((-b + Math.sqrt(root)) / (2 * a), (-b - Math.sqrt(root)) / (2 * a));
    return found.filter((t) => t > 0 && t < 1);
}

const known = new Map<string, Line[]>();

function outline(element: Element): Line[] {
    const path = pathOf(element);
    let lines = known.get(path);
    if (!lines) {
        lines = linesOf(path, element);
        known.set(path, lines);
    }
    return lines;
}

function pathOf(element: Element): string {
    const number = (name: string, otherwise = 0) => {
        const value = Number(element.attributes[name] ?? otherwise);
        return Number.isFinite(value) ? value : Refuse(element, `${name}="${element.attributes[name]}" is no number`);
    };
    switch (element.tag) {
        case 'path':
            return element.attributes.d ?? '';
        case 'rect': {
            const [width, height] = [number('width'), number('height')];
            const rx = Math.min(number('rx', number('ry')), width / 2);
            const ry = Math.min(number('ry', number('rx')), height / 2);
            const arc = (x: number, y: number) => (rx && ry ? `a${rx} ${ry} 0 0 1 ${x} ${y}` : '');
            const [wide, high] = rx && ry ? [width - 2 * rx, height - 2 * ry] : [width, height];
            const start = `M${number('x') + (rx && ry ? rx : 0)} ${number('y')}`;
            return `${start}h${wide}${arc(rx, ry)}v${high}${arc(-rx, ry)}h${-wide}${arc(-rx, -ry)}v${-high}${arc(rx, -ry)}z`;
        }
        case 'circle':
        case 'ellipse': {
            const rx = number('r', number('rx'));
            const ry = number('r', number('ry'));
            const half = `a${rx} ${ry} 0 0 1`;
            return rx && ry ? `M${number('cx') - rx} ${number('cy')}${half} ${2 * rx} 0${half} ${-2 * rx} 0z` : '';
        }
        case 'line':
            return `M${number('x1')} ${number('y1')}L${number('x2')} ${number('y2')}`;
        case 'polyline':
        case 'polygon':
            return `M${element.attributes.points ?? ''}${element.tag === 'polygon' ? 'z' : ''}`;
        default:
            return Refuse(element, `<${element.tag}> cannot be drawn here`);
    }
}

function linesOf(path: string, element: Element): Line[] {
    const lines: Line[] = [];
    let line: Line = { segments: [], closed: false };
    let start: Point = [0, 0];
    const read = svgpath(path).abs().unshort().unarc();
    const problem = (read as unknown as { err?: string }).err;
    if (problem) Refuse(element, problem);
    const begin = () => {
        line = { segments: [], closed: false };
        lines.push(line);
    };
    read.iterate(([command, ...numbers], _index, x, y) => {
        const at: Point = [x, y];
        const [a = 0, b = 0, c = 0, d = 0, e = 0, f = 0] = numbers as number[];
        if (command === 'M') {
            start = [a, b];
            begin();
            return;
        }
        if (line.closed) begin();
        if (command === 'L') line.segments.push([at, [a, b]]);
        if (command === 'H') line.segments.push([at, [a, y]]);
        if (command === 'V') line.segments.push([at, [x, a]]);
        if (command === 'C') line.segments.push([at, [a, b], [c, d], [e, f]]);
        if (command === 'Q') {
            const toward = (to: number, from: number) => from + ((to - from) * 2) / 3;
            line.segments.push([at, [toward(a, x), toward(b, y)], [toward(a, c), toward(b, d)], [c, d]]);
        }
        if (command === 'Z' || command === 'z') {
            if (Math.hypot(start[0] - x, start[1] - y) > 1e-9) line.segments.push([at, start]);
            line.closed = true;
        }
    });
    return lines;
}
