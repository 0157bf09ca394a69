import { Around, type Box, Covers, Intersect, Middle, Union } from './Box';
import { OwnMatrix, ShapesOf } from './Extent';
import { Grow, Invert, identity, type Matrix, Multiply } from './Matrix';
import { round } from './Paint';
import { type Part, Run, type Scope } from './Part';
import { type Element, IsMaterial, type Library, Refuse, type SvgFile } from './Source';
import { Inherit, type Style } from './Style';
import { WordsOf } from './Words';

/** What the parts stand in while they are read: nameless groups melt into it. */
interface Ground {
    readonly part: Part;
    readonly matrix: Matrix;
    readonly style: Style;
    readonly scope: Scope;
    /** Of nameless groups around texts. */
    readonly opacity: number;
    /** Inside a nameless <use> nothing is a part. */
    readonly paint: boolean;
}

/** Finds a file's parts with their places and boxes. */
export class Tree {
    readonly root: Part;
    readonly scopes: Scope[] = [];
    /** The picture's edges: what paint covers them is cut off there. */
    private readonly _screen: Box;

    constructor(
        file: SvgFile,
        private readonly _library: Library,
        /** Parts that clips move: groups that turn must stay around them. */
        private readonly _moved: ReadonlySet<string>,
    ) {
        const { root } = file;
        const [left = 0, top = 0, width = 0, height = 0] = (root.attributes.viewBox ?? '').split(/[\s,]+/).map(Number);
        if (!width || !height) Refuse(root, 'the viewBox is missing');
        this._screen = { left, top, right: left + width, bottom: top + height };
        const name = file.path.replace(/^.*\/|\.svg$/g, '');
        this.root = this.Make(root, { name, placed: true, around: identity, toParent: identity, key: false });
        this.Fill({ part: this.root, matrix: identity, scope: this.root.scope }, root.children, Inherit({}, root));
        this.root.box = this._screen;
        this.root.touched = this.FillsScreen(this.root);
    }

    private Make(
        element: Element,
        made: Pick<Part, 'name' | 'placed' | 'around' | 'toParent' | 'key'>,
        parent: Part | null = null,
        scope?: Scope,
        borrowed: Element | null = null,
    ): Part {
        const parts = new Map<string, Part>();
        const part: Part = {
            ...made,
            element,
            borrowed,
            parent,
            scope: scope ?? {
                file: (borrowed ?? element).file,
                parts,
                get root() {
                    return part;
                },
            },
            toScreen: Multiply(parent?.toScreen ?? identity, made.toParent),
            content: [],
            opacity: Number(element.attributes.opacity ?? 1),
            box: { left: 0, top: 0, right: 0, bottom: 0 },
            origin: [0, 0],
            touched: false,
            number: -1,
            data: null,
        };
        if (!scope) this.scopes.push(part.scope);
        return part;
    }

    /** Reads what a part holds, then measures it. */
    private Fill(
        ground: Pick<Ground, 'part' | 'matrix' | 'scope'>,
        elements: readonly Element[],
        style: Style,
        paint = false,
    ) {
        this.Read({ ...ground, style, paint, opacity: 1 }, elements);
        this.Measure(ground.part);
    }

    private Read(ground: Ground, elements: readonly Element[]) {
        for (const element of elements) {
            if (IsMaterial(element)) continue;
            const named = element.attributes.id && !ground.paint;
            if (!named && element.attributes.display === 'none') continue;
            if (element.tag === 'text') this.ReadText(ground, element);
            else if (named) this.ReadPart(ground, element);
            else if (this.HoldsNodes(element, ground.paint)) this.ReadGroup(ground, element);
            else this.ReadPaint(ground, element);
        }
    }

    private ReadPaint({ part, matrix, style }: Ground, element: Element) {
        const shapes = ShapesOf(element, style, matrix, this._library);
        if (!shapes.length) return;
        let run = part.content.at(-1);
        if (!(run instanceof Run)) {
            run = new Run();
            part.content.push(run);
        }
        run.strokes.push({ element, style, matrix, shapes });
    }

    /** A nameless group around parts or texts: its transform and its style go over to them. */
    private ReadGroup(ground: Ground, element: Element) {
        const { opacity, href = '' } = element.attributes;
        if (opacity && this.HoldsParts(element, ground.paint)) {
            Refuse(element, 'a nameless group that holds parts cannot have an opacity: give it an id');
        }
        if (element.attributes['clip-path'] ?? element.attributes.mask) {
            Refuse(element, 'a group that holds parts or texts cannot be clipped: use the component Mask');
        }
        const matrix = Multiply(ground.matrix, OwnMatrix(element));
        const inside = {
            ...ground,
            matrix,
            style: Inherit(ground.style, element),
            opacity: ground.opacity * Number(opacity ?? 1),
            paint: ground.paint || element.tag === 'use',
        };
        const children = element.tag === 'use' ? [this._library.Follow(element, href)] : element.children;
        if (!isEven(matrix) && this.HoldsMoved(element)) this.ReadTurned(ground, element, inside.style);
        else this.Read(inside, children);
    }

    /** A turned group around a part that clips move becomes a nameless node, so that the clip moves within it. */
    private ReadTurned(ground: Ground, element: Element, style: Style) {
        const around = ground.matrix;
        const placing = placingOf(element, around);
        const part = this.Make(
            element,
            { name: '', placed: true, key: false, around, ...placing },
            ground.part,
            ground.scope,
        );
        ground.part.content.push(part);
        this.Fill({ part, matrix: placing.inner, scope: ground.scope }, element.children, style);
    }

    private ReadPart(ground: Ground, element: Element) {
        const { id: name = '', transform } = element.attributes;
        const placing = placingOf(element, ground.matrix);
        const borrowed = element.tag === 'use' ? this._library.Follow(element, element.attributes.href ?? '') : null;
        const made = {
            name,
            key: ground.scope === this.root.scope,
            placed: borrowed !== null || transform !== undefined,
            around: ground.matrix,
            toParent: placing.toParent,
        };
        const part = this.Make(element, made, ground.part, borrowed ? undefined : ground.scope, borrowed);
        ground.part.content.push(part);
        ground.scope.parts.set(name, part);
        const style = Inherit(ground.style, element);
        if (!borrowed) {
            const isGroup = element.tag === 'g';
            const elements = isGroup ? element.children : [bare(element)];
            this.Fill(
                { part, matrix: placing.inner, scope: ground.scope },
                elements,
                isGroup ? style : ground.style,
                !isGroup,
            );
            return;
        }
        // The borrowed drawing is the part itself; what it holds hangs below.
        const matrix = Multiply(placing.inner, OwnMatrix(borrowed));
        part.opacity *= Number(borrowed.attributes.opacity ?? 1);
        if (borrowed.tag === 'g')
            this.Fill({ part, matrix, scope: part.scope }, borrowed.children, Inherit(style, borrowed));
        else this.Fill({ part, matrix, scope: part.scope }, [bare(borrowed)], style, true);
    }

    private ReadText(ground: Ground, element: Element) {
        const style = Inherit(ground.style, element);
        const words = WordsOf(element, style);
        const placing = placingOf(element, ground.matrix, words.place);
        const { id: name = '' } = ground.paint ? {} : element.attributes;
        const key = name !== '' && ground.scope === this.root.scope;
        const part = this.Make(
            element,
            { name, key, placed: true, around: ground.matrix, toParent: placing.toParent },
            ground.part,
            ground.scope,
        );
        ground.part.content.push(part);
        if (name) ground.scope.parts.set(name, part);
        const scale = placing.inner[0];
        part.opacity *= ground.opacity;
        part.text = { ...words.text, size: round(words.text.size * scale) };
        part.box = Around(words.box, placing.inner);
        part.touched = style['pointer-events'] !== 'none';
    }

    /** The box of what can be touched; without any, that of the parts inside; without those, that of all paint. */
    private Measure(part: Part) {
        const shapes = part.content.flatMap((one) => (one instanceof Run ? one.Shapes : []));
        const parts = part.content.filter((one) => !(one instanceof Run)) as Part[];
        const around = (boxes: (Box | null)[]) => boxes.reduce(Union, null);
        const own = around(shapes.filter((shape) => shape.touched).map((shape) => shape.box));
        const inner = around(parts.map((inside) => Around(inside.box, inside.toParent)));
        const box = own ?? inner ?? around(shapes.map((shape) => shape.box));
        part.touched = own !== null;
        if (box) part.box = this.Cut(part, box);
        if (!part.placed) part.origin = Middle(part.box);
    }

    /** What covers the whole picture ends at its edges; what hangs over one edge may yet be moved inside. */
    Cut(part: Part, box: Box): Box {
        if (!isEven(part.toScreen)) return box;
        const screen = Around(this._screen, Invert(part.toScreen));
        return part === this.root || Covers(box, screen)
            ? (Intersect(box, screen) ?? { ...screen, right: screen.left })
            : box;
    }

    /** Whether a screen's own paint leaves no hole through which a finger could reach what lies below. */
    private FillsScreen(part: Part) {
        const first = part.content[0];
        if (!(first instanceof Run)) return false;
        const shapes = first.Shapes.filter((shape) => shape.touched && shape.filled);
        const { left, top, right, bottom } = this._screen;
        for (let column = 0; column < 9; column++) {
            for (let row = 0; row < 5; row++) {
                const x = left + ((column + 0.5) * (right - left)) / 9;
                const y = top + ((row + 0.5) * (bottom - top)) / 5;
                const point = { left: x, top: y, right: x, bottom: y };
                if (!shapes.some((shape) => Covers(shape.box, point))) return false;
            }
        }
        return true;
    }

    private HoldsNodes(element: Element, paint: boolean): boolean {
        if (element.tag === 'text') return true;
        if (element.tag === 'use') {
            const borrowed = this._library.Follow(element, element.attributes.href ?? '');
            return this.HoldsNodes(borrowed, true);
        }
        return element.children.some(
            (child) => !IsMaterial(child) && ((!paint && child.attributes.id) || this.HoldsNodes(child, paint)),
        );
    }

    private HoldsParts(element: Element, paint: boolean): boolean {
        if (paint || element.tag === 'use') return false;
        return element.children.some(
            (child) => !IsMaterial(child) && (child.attributes.id || this.HoldsParts(child, false)),
        );
    }

    private HoldsMoved(element: Element): boolean {
        return element.children.some((child) => this._moved.has(child.attributes.id ?? '') || this.HoldsMoved(child));
    }
}

/** A part that is a shape itself: its place, name and opacity are the node's. */
function bare(element: Element): Element {
    const { id: _id, transform: _transform, opacity: _opacity, display: _display, x, y, ...rest } = element.attributes;
    const own = element.tag === 'use' ? {} : { ...(x && { x }), ...(y && { y }) };
    return { ...element, attributes: { ...rest, ...own } };
}

/** Whether a matrix only moves and scales evenly. */
function isEven([a, b, c, d]: Matrix) {
    return a > 0 && Math.abs(b) < 1e-6 && Math.abs(c) < 1e-6 && Math.abs(a - d) < 1e-6;
}

/**
 * Divides an element's way to its parent part: `inner` is the size that nameless groups give, worked into what the
 * part holds so that it is painted sharp; `toParent` is the node's own place, turn and scale.
 */
function placingOf(element: Element, around: Matrix, more = identity) {
    const [a, b, c, d] = around;
    const inner = Grow(Math.sqrt(Math.abs(a * d - b * c)) || 1);
    const whole = Multiply(Multiply(around, OwnMatrix(element)), more);
    return { inner, toParent: Multiply(whole, Invert(inner)) };
}
