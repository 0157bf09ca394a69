import type { PicturesData } from '../../src/engine/Drawing';
import { type Box, Intersect, Union } from './Box';
import { ShapesOf } from './Extent';
import { identity } from './Matrix';
import { Sheet } from './Paint';
import { type Element, IsMaterial, type Library, Refuse, type SvgFile } from './Source';
import { Inherit } from './Style';

/**
 * A file of many small pictures: each outermost group with an id is one, around its own (0, 0). `data-zoom`, on one or
 * on the root, says how much larger than drawn they are shown at most, so that they are sharp there too.
 */
export function CompilePictures(file: SvgFile, library: Library): PicturesData {
    const sheet = new Sheet(library);
    const pictures: PicturesData['pictures'] = {};
    const add = (element: Element) => {
        if (element.tag === 'g' && element.attributes.id) {
            refuseTexts(element);
            const box = BoxOf([element], library, false);
            const seen = BoxOf([element], library, true);
            if (!box || !seen) return;
            const zoom = Number(element.attributes['data-zoom'] ?? file.root.attributes['data-zoom'] ?? 1);
            const stroke = { element, style: Inherit({}, file.root), matrix: identity };
            const number = sheet.Add([stroke], seen, box, [0, 0], zoom);
            const piece = sheet.pieces[number];
            if (piece) pictures[element.attributes.id] = piece;
        } else if (element.tag === 'g' || element.tag === 'defs') element.children.forEach(add);
    };
    file.root.children.forEach(add);
    return { pictures, sheet: sheet.Text, sheetSize: sheet.Size };
}

/** A person: one picture for each named group, which is an expression, with all that has no name around it. */
export function CompilePortrait(file: SvgFile, library: Library): PicturesData {
    const name = file.path.replace(/^.*\/|\.svg$/g, '');
    const [left = 0, top = 0, width = 0, height = 0] = (file.root.attributes.viewBox ?? '').split(/[\s,]+/).map(Number);
    if (!width || !height) Refuse(file.root, 'the viewBox is missing');
    const frame = { left, top, right: left + width, bottom: top + height };
    refuseTexts(file.root);
    const sheet = new Sheet(library);
    const pictures: PicturesData['pictures'] = {};
    for (const expression of expressionsIn(file.root)) {
        const face = file.root.children.flatMap((child) => withOnly(child, expression, sheet.shared));
        const strokes = face.map((element) => ({ element, style: Inherit({}, file.root), matrix: identity }));
        const seen = Intersect(BoxOf(face, library, true), frame);
        const piece = seen && sheet.pieces[sheet.Add(strokes, seen, frame, [0, 0])];
        if (piece) pictures[`${name}_${expression}`] = piece;
    }
    return { pictures, sheet: sheet.Text, sheetSize: sheet.Size };
}

function refuseTexts(element: Element) {
    if (element.tag === 'text') Refuse(element, 'a picture holds no text: a screen lays its own over it');
    for (const child of element.children) if (!IsMaterial(child)) refuseTexts(child);
}

/** Around all that is to be seen, or that can be touched. */
export function BoxOf(elements: readonly Element[], library: Library, painted: boolean) {
    const shapes = elements.flatMap((element) => ShapesOf(element, {}, identity, library));
    return shapes
        .filter((shape) => (painted ? shape.painted : shape.touched))
        .map((shape) => shape.box)
        .reduce<Box | null>(Union, null);
}

function expressionsIn(element: Element): string[] {
    if (IsMaterial(element)) return [];
    const { id } = element.attributes;
    return id ? [id] : element.children.flatMap(expressionsIn);
}

/** A copy without the other expressions; what is the same on every face is only drawn once in the sheet. */
function withOnly(element: Element, expression: string, shared: Set<Element>): Element[] {
    if (IsMaterial(element)) return [];
    const { id, display: _display, ...attributes } = element.attributes;
    if (id) return id === expression ? [{ ...element, attributes }] : [];
    if (!expressionsIn(element).length) {
        shared.add(element);
        return [element];
    }
    return [{ ...element, children: element.children.flatMap((child) => withOnly(child, expression, shared)) }];
}
