import type { PicturesData } from '../../src/engine/Drawing';
import { FindUIKey } from '../../src/view/UIKeys';
import { Area, type Box, Middle } from './Box';
import { identity } from './Matrix';
import { Sheet, type Stroke } from './Paint';
import { BoxOf } from './Pictures';
import { type Element, type Library, Refuse, type SvgFile } from './Source';

/** As large as a hint's ticket shows them. */
const Width = 480;
const Shape = 16 / 9;

/**
 * A file of looks at places: `<look id="hint_1" at="C1Bedchamber_W2#WashingMachineBtn"/>` is that part of the screen in
 * the light of a lantern, with all around it in the dusk. They are seen one at a time, so each gets a sheet of its own.
 */
export function CompileLooks(file: SvgFile, library: Library): Record<string, PicturesData> {
    const looks = file.root.children.filter((child) => child.tag === 'look');
    return Object.fromEntries(looks.map((look) => [look.attributes.id, draw(look, library)]));
}

function draw(look: Element, library: Library): PicturesData {
    const { id = '', at = '', wide = 0, on = '', off = '' } = look.attributes;
    const [name = '', part = ''] = at.split('#');
    const path = FindUIKey(name)?.key ?? Refuse(look, `there is no screen ${name}`);
    // Also finds out whether the drawing still has them.
    const partsOf = (list: string) =>
        (list.match(/\w+/g) ?? []).map((other) => library.Follow(look, `/${path}.svg#${other}`).attributes.id);
    const screen = dress(library.Follow(look, `/${path}.svg`), partsOf(on), partsOf(off));
    const alone = only(screen, part);
    const thing = BoxOf(alone, library, false) ?? BoxOf(alone, library, true);
    if (!thing) return Refuse(look, `${name} does not show ${part}`);
    const frame = frameAround(thing, Number(wide));
    const zoom = Width / (frame.right - frame.left);
    const reach = Math.min(Math.max(Math.sqrt(Area(thing)), 96 / zoom), 172 / zoom);
    const light = (of: string) => library.Follow(look, `/Common/lantern.svg#${of}`);
    const strokes: Stroke[] = [
        { element: light('Night'), style: {}, matrix: identity },
        { element: screen, style: {}, matrix: identity },
        { element: light('Light'), style: {}, matrix: [reach, 0, 0, reach, ...Middle(thing)] },
    ];
    const sheet = new Sheet(library);
    sheet.Add(strokes, frame, frame, Middle(frame), zoom);
    const [piece] = sheet.pieces;
    return { pictures: piece ? { [id]: piece } : {}, sheet: sheet.Text, sheetSize: sheet.Size };
}

/** The screen as it is at that moment. */
function dress(element: Element, on: readonly unknown[], off: readonly unknown[]): Element {
    const { display, ...attributes } = element.attributes;
    const { id = '' } = attributes;
    const isHidden = off.includes(id) || (display === 'none' && !on.includes(id));
    const children = element.children.map((child) => dress(child, on, off));
    return { ...element, attributes: isHidden ? { ...attributes, display: 'none' } : attributes, children };
}

/** That part, with nothing but what it stands in. */
function only(element: Element, part: string): Element[] {
    if (element.attributes.id === part) return [element];
    const children = element.children.flatMap((child) => only(child, part));
    return children.length ? [{ ...element, children }] : [];
}

/** So much around a thing that one knows where it stands, but nothing beyond the screen's edges. */
function frameAround(thing: Box, wide: number): Box {
    const needed = Math.max(640, 2.5 * (thing.right - thing.left), 1.7 * Shape * (thing.bottom - thing.top));
    const width = Math.min(wide || needed, Shape * 756);
    const height = width / Shape;
    const [x, y] = Middle(thing);
    const left = Math.min(Math.max(x - width / 2, -840), 840 - width);
    const top = Math.min(Math.max(y - height / 2, -378), 378 - height);
    return { left, top, right: left + width, bottom: top + height };
}
