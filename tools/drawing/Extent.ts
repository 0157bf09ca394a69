import { type Box, Intersect } from './Box';
import { identity, type Matrix, Multiply, ParseTransform, Shift } from './Matrix';
import { BoxOfShape } from './Outline';
import { type Element, IsMaterial, type Library, Refuse } from './Source';
import { Inherit, type Style } from './Style';

/** One shape of a piece of paint, as it stands in the part's space. */
export interface Shape {
    box: Box;
    /** Whether anything of it is to be seen. */
    painted: boolean;
    /** Whether it fills its box as far as a finger can tell. */
    filled: boolean;
    /** Whether it takes touches. */
    touched: boolean;
    /** Whether it fills its box, and nothing shines through. */
    opaque: boolean;
}

/** The matrix from an element's own space to that around it. */
export function OwnMatrix(element: Element): Matrix {
    const { transform, x, y } = element.attributes;
    const placed = element.tag === 'use' && (x || y) ? Shift(Number(x ?? 0), Number(y ?? 0)) : identity;
    if (!transform) return placed;
    try {
        return Multiply(ParseTransform(transform), placed);
    } catch (error) {
        return Refuse(element, (error as Error).message);
    }
}

/** All shapes of an element, also those that it borrows. */
export function ShapesOf(element: Element, style: Style, around: Matrix, library: Library): Shape[] {
    if (IsMaterial(element) || element.attributes.display === 'none') return [];
    const own = Inherit(style, element);
    const matrix = Multiply(around, OwnMatrix(element));
    const shapes = shapesInside(element, own, matrix, library);
    if (element.attributes.opacity) for (const shape of shapes) shape.opaque = false;
    const clip = /url\(#(.+?)\)/.exec(element.attributes['clip-path'] ?? element.attributes.mask ?? '');
    if (!clip) return shapes;
    const hole = library.Follow(element, `#${clip[1]}`);
    const seen = hole.children.flatMap((child) => ShapesOf(child, { fill: '#000' }, matrix, library));
    return shapes.flatMap((shape) =>
        seen.flatMap((through) => {
            const box = Intersect(shape.box, through.box);
            return box ? [{ ...shape, box, opaque: false }] : [];
        }),
    );
}

function shapesInside(element: Element, style: Style, matrix: Matrix, library: Library): Shape[] {
    if (element.tag === 'use') {
        return ShapesOf(library.Follow(element, element.attributes.href ?? ''), style, matrix, library);
    }
    if (element.tag === 'g') return element.children.flatMap((child) => ShapesOf(child, style, matrix, library));
    if (element.tag === 'text') return [];
    if (element.attributes.filter) Refuse(element, 'filters are too slow for phones: use a gradient');
    const box = BoxOfShape(element, style, matrix);
    if (!box || !Object.values(box).every(Number.isFinite)) return [];
    const filled = (style.fill ?? '#000') !== 'none';
    const stroked = (style.stroke ?? 'none') !== 'none';
    if (stroked) refuseUnseen(element, style, library);
    const touched = style['pointer-events'] !== 'none';
    const opaque = IsRectangle(element) && !matrix[1] && !matrix[2] && isOpaque(element, style, library);
    return [{ box, painted: filled || stroked, filled: filled || !stroked, touched, opaque }];
}

export function IsRectangle({ tag, attributes: { rx, d = '' } }: Element) {
    return tag === 'rect' ? !rx : /^M[-\d. ]+H[-\d.]+V[-\d.]+H[-\d.]+z$/.test(d);
}

function isOpaque(element: Element, style: Style, library: Library) {
    const { fill = '#000' } = style;
    if (style['fill-opacity']) return false;
    const gradient = /^url\((.+)\)$/.exec(fill)?.[1];
    if (!gradient) return /^#(\w{3}){1,2}$/.test(fill);
    const stops = library.Follow(element, gradient).children;
    return stops.length > 0 && stops.every((stop) => !stop.attributes['stop-opacity']);
}

/** A gradient is stretched over the shape without its stroke: browsers paint none where that is a level or upright line. */
function refuseUnseen(element: Element, style: Style, library: Library) {
    const gradient = /url\((#.+?)\)/.exec(style.stroke ?? '')?.[1];
    if (!gradient) return;
    const line = BoxOfShape(element, { ...style, stroke: 'none' }, identity);
    if (!line || (line.right > line.left && line.bottom > line.top)) return;
    if (library.Follow(element, gradient).attributes.gradientUnits === 'userSpaceOnUse') return;
    Refuse(
        element,
        `${gradient} does not show on a straight line: give it gradientUnits="userSpaceOnUse", or a colour`,
    );
}
