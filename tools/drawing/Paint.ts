import type { PieceData } from '../../src/engine/Drawing';
import { Area, type Box } from './Box';
import { IsRectangle } from './Extent';
import { identity, type Matrix, type Point } from './Matrix';
import type { Element, Library } from './Source';
import type { Style } from './Style';

/** An element to paint, with what the groups around it say. */
export interface Stroke {
    element: Element;
    style: Style;
    matrix: Matrix;
}

/** What is only for people, for the compiler or for the node itself. */
const unpainted = new Set(['id', 'class', 'pointer-events', 'xmlns']);

/** Lines left free between two pieces: on a small screen, one pixel holds four of them. */
const Gap = 4;

/** Collects a drawing's paint: pieces in a column, and below them only the gradients and shapes that they use. */
export class Sheet {
    readonly pieces: PieceData[] = [];
    /** Elements that several pieces paint: they are written once. */
    readonly shared = new Set<Element>();
    private readonly _names = new Map<Element, string>();
    private readonly _materials: string[] = [];
    private readonly _column: string[] = [];
    /** What has been painted already, by its look and its place around the node. */
    private readonly _numbers = new Map<string, number>();
    /** Rows that have room left beside their first piece. */
    private readonly _rows: { left: number; readonly top: number; readonly height: number }[] = [];
    private _width = 0;
    private _height = 0;

    constructor(private readonly _library: Library) {}

    /** Paints what lies within `area`, `zoom` times as large, seen from the node's `origin`; returns the piece's number. */
    Add(strokes: readonly Stroke[], area: Box, box: Box, origin: Point, zoom = 1): number {
        if (isVeil(strokes, area)) return this.AddVeil(strokes, area, box, origin);
        if (this.IsGlow(strokes, area)) zoom /= 4;
        // A free unit around the paint keeps neighbours out when the browser smooths the edge.
        const left = Math.floor(area.left) - 1;
        const top = Math.floor(area.top) - 1;
        const wide = Math.ceil((Math.ceil(area.right) + 1 - left) * zoom);
        const high = Math.ceil((Math.ceil(area.bottom) + 1 - top) * zoom);
        const [width, height] = [round(wide / zoom, 4), round(high / zoom, 4)];
        const paint = strokes.map((stroke) => this.Write(stroke)).join('');
        const look = `viewBox="${left} ${top} ${width} ${height}">${paint}</svg>`;
        const around = BoxData(box, origin);
        const key = [wide, origin, around, look].join();
        const known = this._numbers.get(key);
        if (known !== undefined) return known;
        const [x, y] = this.FreePlace(wide, high);
        this._column.push(`<svg y="${y}" x="${x}" width="${wide}" height="${high}" ${look}`);
        this.pieces.push({
            sheet: [x, y, wide, high],
            at: [round(left - origin[0]), round(origin[1] - top - height), round(width), round(height)],
            box: around,
        });
        this._numbers.set(key, this.pieces.length - 1);
        return this.pieces.length - 1;
    }

    /** Beside an earlier piece, if there is room, else below them all. */
    private FreePlace(wide: number, high: number): Point {
        const row = this._rows.find(({ left, height }) => height >= high && left + wide <= this._width);
        if (row) {
            const left = row.left;
            row.left += wide + Gap;
            return [left, row.top];
        }
        const top = this.FreeLine;
        this._rows.push({ left: wide + Gap, top, height: high });
        this._width = Math.max(this._width, wide);
        this._height = top + high;
        return [0, top];
    }

    /** An even colour over much of the screen needs no more than a speck of it, which the stage stretches. */
    private AddVeil(strokes: readonly Stroke[], area: Box, box: Box, origin: Point) {
        const [x, y] = [(area.left + area.right) / 2 - 4, (area.top + area.bottom) / 2 - 4];
        const paint = strokes.map((stroke) => this.Write(stroke)).join('');
        const line = this.FreeLine;
        this._column.push(`<svg y="${line}" width="8" height="8" viewBox="${x} ${y} 8 8">${paint}</svg>`);
        // What surrounds the speck has the same colour: a smoothed edge must not show.
        this.pieces.push({
            sheet: [2, line + 2, 4, 4],
            at: BoxData(area, origin),
            box: BoxData(box, origin),
        });
        this._width = Math.max(this._width, 8);
        this._height = line + 8;
        return this.pieces.length - 1;
    }

    /** A large light without any edge is painted small: stretched, it looks the same. */
    private IsGlow(strokes: readonly Stroke[], { left, right }: Box) {
        const fades = ({ element, style }: Stroke): boolean => {
            const { href, ...own } = element.attributes;
            const look = { ...style, ...own };
            if (element.tag === 'use')
                return fades({ element: this._library.Follow(element, href ?? ''), style: look, matrix: identity });
            const gradient = /^url\((.+)\)$/.exec(look.fill ?? '')?.[1];
            if (!gradient || look.stroke || !/^(circle|ellipse)$/.test(element.tag)) return false;
            return this._library.Follow(element, gradient).children.at(-1)?.attributes['stop-opacity'] === '0';
        };
        return right - left > 400 && strokes.every(fades);
    }

    private get FreeLine() {
        return this._height && this._height + Gap;
    }

    get Size(): [number, number] {
        return [this._width, this._height];
    }

    get Text() {
        if (!this._column.length) return '';
        const size = `width="${this._width}" height="${this._height}"`;
        const materials = this._materials.length ? `<defs>${this._materials.join('')}</defs>` : '';
        return `<svg xmlns="http://www.w3.org/2000/svg" ${size}>${materials}${this._column.join('')}</svg>`;
    }

    private Write({ element, style, matrix }: Stroke) {
        const paint = this.WriteElement(element);
        const [a, b, c, d, e, f] = matrix.map((number) => round(number, 5));
        const moved = `${a},${b},${c},${d},${e},${f}` !== '1,0,0,1,0,0';
        const transform = moved ? ` transform="matrix(${a} ${b} ${c} ${d} ${e} ${f})"` : '';
        const handed = Object.entries(style)
            .filter(([name]) => !unpainted.has(name) && !(name in element.attributes))
            .map(([name, value]) => this.WriteAttribute(element, name, value));
        return transform || handed.length ? `<g${transform}${handed.join('')}>${paint}</g>` : paint;
    }

    private WriteElement(element: Element, id = ''): string {
        if (this.shared.has(element) && !id) return `<use href="#${this.Keep(element)}"/>`;
        const attributes = Object.entries(element.attributes)
            .filter(([name]) => !unpainted.has(name))
            .map(([name, value]) => this.WriteAttribute(element, name, value));
        const inside = element.children
            .filter((child) => child.attributes.display !== 'none' && !isRemark(child))
            .map((child) => this.WriteElement(child))
            .join('');
        const start = `<${element.tag}${id ? ` id="${id}"` : ''}${attributes.join('')}`;
        return inside ? `${start}>${inside}</${element.tag}>` : `${start}/>`;
    }

    private WriteAttribute(element: Element, name: string, value: string) {
        const text =
            name === 'href'
                ? `#${this.Borrow(element, value)}`
                : value.replace(/url\(['"]?([^)'"]+)['"]?\)/g, (_, link) => `url(#${this.Borrow(element, link)})`);
        return ` ${name}="${text.replace(/\s+/g, ' ').replace(/&/g, '&amp;').replace(/</g, '&lt;').replace(/"/g, '&quot;')}"`;
    }

    /** Takes a gradient or a shape over into this sheet, under a name that no other has. */
    private Borrow(from: Element, link: string) {
        return this.Keep(this._library.Follow(from, link));
    }

    private Keep(element: Element) {
        let name = this._names.get(element);
        if (!name) {
            name = `m${this._names.size.toString(36)}`;
            this._names.set(element, name);
            this._materials.push(this.WriteElement(element, name));
        }
        return name;
    }
}

/** Only a large one is worth it; its own edges are not smoothed. */
function isVeil([stroke, ...others]: readonly Stroke[], area: Box) {
    if (!stroke || others.length || Area(area) < 4e5) return false;
    const look = { ...stroke.style, ...stroke.element.attributes };
    return IsRectangle(stroke.element) && !look.stroke && /^#/.test(look.fill ?? '#000');
}

function isRemark(element: Element) {
    return ['metadata', 'title', 'desc', 'style', 'defs', 'text'].includes(element.tag);
}

/** A box as the game counts it: from the lower left corner, seen from the node's origin. */
export function BoxData(box: Box, [x, y]: Point): [number, number, number, number] {
    return [round(box.left - x), round(y - box.bottom), round(box.right - box.left), round(box.bottom - box.top)];
}

export function round(number: number, digits = 2) {
    const whole = 10 ** digits;
    return Math.round(number * whole) / whole || 0;
}
