import type { ClipData, DrawingData, PartData } from '../../src/engine/Drawing';
import { Area, type Box, Covers, Intersect, Middle, Union } from './Box';
import { BindMovements } from './Clips';
import type { ComponentTable } from './Components';
import { Apply, Decompose, type Point } from './Matrix';
import { MovementsOf } from './Movements';
import { BoxData, round, Sheet } from './Paint';
import { type Part, Run } from './Part';
import { ClassesOf, SettingsOf } from './Settings';
import { type Library, Refuse, SourceError, type SvgFile } from './Source';
import { Tree } from './Tree';

export interface CompiledDrawing {
    data: DrawingData;
    /** The parts that a controller can ask for, with the component that it gets, if any, and the clips it can play. */
    model: [part: string, component: string, ...clips: string[]][];
    /** The classes of all components in it. */
    components: string[];
}

/** Turns a screen's SVG file into what the stage builds nodes from. */
export function CompileDrawing(file: SvgFile, library: Library, components: ComponentTable): CompiledDrawing {
    const moved = new Set(MovementsOf(file).map((movement) => movement.part));
    const tree = new Tree(file, library, moved);
    const writer = new Writer(tree, library);
    const root = writer.Write(tree.root, [0, 0]);
    const clips = tree.scopes.flatMap((scope) => BindMovements(scope, scope === tree.root.scope));
    const model: CompiledDrawing['model'] = [];
    for (const part of writer.parts) {
        if (!part.name || !part.data) continue;
        const classes = ClassesOf(part, components);
        const settings = SettingsOf(part, classes, components);
        if (settings.length) part.data.components = settings;
        const [component = part.text ? 'Label' : ''] = classes.components;
        const plays = component === 'Clips' || components.get(component)?.bases.includes('Clips');
        if (part.key) model.push([part.name, component, ...(plays ? clipsOf(part, component, clips) : [])]);
    }
    refuseUnplayed(file, writer.parts, components);
    const data = { root, clips, pieces: writer.sheet.pieces, sheet: writer.sheet.Text, sheetSize: writer.sheet.Size };
    const used = writer.parts.flatMap((part) => part.data?.components?.map(([name]) => name) ?? []);
    return { data, model, components: [...new Set(used)].sort() };
}

/** The whole screen plays by itself what its class names; no controller can ask it for more. */
function refuseUnplayed(file: SvgFile, [root, ...parts]: readonly Part[], components: ComponentTable) {
    const playerOf = (part?: Part) =>
        part?.data?.components?.find(([name]) => name === 'Clips' || components.get(name)?.bases.includes('Clips'));
    const [, settings] = playerOf(root) ?? [];
    if (!settings || parts.some(playerOf)) return;
    for (const { clip, line } of MovementsOf(file)) {
        if (clip === settings.defaultClip) continue;
        const help = 'give the class UIAnimation to a part with an id';
        throw new SourceError(file.path, line, `no controller can play the clip ${clip}: ${help}`);
    }
}

/** A figure plays what moves its own parts; all others, what their drawing has. */
function clipsOf({ number, data }: Part, component: string, clips: readonly ClipData[]) {
    const end = number + (data ? countOf(data) : 1);
    const isInside = (part: number) => part > number && part < end;
    const own = clips.filter(({ scope, tracks }) =>
        component === 'UISpine' ? tracks.some((track) => isInside(track.part)) : scope === 0 || scope === number,
    );
    return [...new Set(own.map((clip) => clip.name))].sort();
}

function countOf({ children = [] }: PartData): number {
    return children.reduce((count, child) => count + countOf(child), 1);
}

/** Numbers the parts depth first and cuts their paint. */
class Writer {
    readonly parts: Part[] = [];
    readonly sheet: Sheet;
    private _count = 0;

    constructor(
        private readonly _tree: Tree,
        library: Library,
    ) {
        this.sheet = new Sheet(library);
    }

    Write(part: Part, parentOrigin: Point): PartData {
        part.number = this._count++;
        this.parts.push(part);
        const place = Apply(part.toParent, part.origin);
        const { angle, scale, slant } = Decompose(part.toParent);
        if (Math.abs(slant) > 0.01) Refuse(part.element, 'a part can be moved, turned and scaled, but not slanted');
        const [left, bottom, width, height] = BoxData(part.box, part.origin);
        const data: PartData = {
            name: part.name,
            ...(part.key && { key: true }),
            x: round(place[0] - parentOrigin[0]),
            y: round(parentOrigin[1] - place[1]),
            ...(round(angle) && { angle: round(-angle) }),
            ...((round(scale[0], 4) !== 1 || round(scale[1], 4) !== 1) && {
                scale: [round(scale[0], 4), round(scale[1], 4)],
            }),
            ...(part.opacity !== 1 && { opacity: Math.round(part.opacity * 255) }),
            size: [width, height],
            anchor: [width ? round(-left / width, 4) : 0.5, height ? round(-bottom / height, 4) : 0.5],
            ...(part.element.attributes.display === 'none' && { off: true }),
            ...(part.text && { text: part.text }),
        };
        part.data = data;
        const children = part.content.flatMap((one, index) => {
            if (!(one instanceof Run)) return [this.Write(one, part.origin)];
            if (index === 0 && (part.touched || part !== this._tree.root)) {
                const paint = this.Paint(part, one, part.origin, part.box);
                if (paint !== null) data.paint = paint;
                return [];
            }
            return this.WriteRun(part, one, index === 0);
        });
        if (part.touched !== (data.paint !== undefined || part.text !== undefined)) data.solid = part.touched;
        if (children.length) data.children = children;
        return data;
    }

    /**
     * Paint that is no part's own becomes a nameless child, one for each patch that stands apart: a texture from one
     * corner to the other would cost more than the whole room.
     */
    private WriteRun(part: Part, run: Run, solid: boolean): PartData[] {
        const patches = patchesOf(run);
        const whole = patches.map(seen).reduce(Union, null);
        if (!whole) return [];
        if (patches.length === 1 || (!solid && patches.length * 4e4 > Area(whole)))
            return this.WritePatch(part, run, part.origin, solid);
        const holder = this.Nameless(part.origin, whole);
        const children = patches.flatMap((patch) => this.WritePatch(part, patch, Middle(whole), solid));
        return [{ ...holder, children }];
    }

    private WritePatch(part: Part, run: Run, parentOrigin: Point, solid: boolean): PartData[] {
        const box = seen(run);
        if (!box) return [];
        const paint = this.Paint(part, run, Middle(box), box);
        if (paint === null) return [];
        const data = this.Nameless(parentOrigin, box);
        return [{ ...data, ...(!solid && { solid }), paint }];
    }

    private Nameless(parentOrigin: Point, box: Box): PartData {
        this._count++;
        const [x, y] = Middle(box);
        return {
            name: '',
            x: round(x - parentOrigin[0]),
            y: round(parentOrigin[1] - y),
            size: [round(box.right - box.left), round(box.bottom - box.top)],
            anchor: [0.5, 0.5],
        };
    }

    private Paint(part: Part, run: Run, origin: Point, box: Box) {
        const area = seen(run);
        const cut = area && this._tree.Cut(part, area);
        if (!cut || cut.right <= cut.left) return null;
        const strokes = run.strokes.filter((stroke) => stroke.shapes.some((shape) => shape.painted));
        const number = this.sheet.Add(strokes, cut, box, origin, zoomOf(part));
        const piece = this.sheet.pieces[number];
        if (piece && run.Shapes.some((shape) => shape.opaque && Covers(shape.box, box))) piece.opaque = true;
        return number;
    }
}

/**
 * How much larger than its own units a part stands on the screen, unless it says how sharp it wants to be. Stretched
 * borders are cut in its own units.
 */
function zoomOf({ toScreen: [a, b, c, d], element }: Part) {
    const wish = Number(element.attributes['data-zoom']);
    if (wish) return wish;
    const isSliced = element.children.some((child) => child.tag === 'metadata' && child.text.includes('"slice"'));
    const zoom = Math.sqrt(Math.abs(a * d - b * c));
    return isSliced || zoom < 1.05 ? 1 : Math.min(4, round(zoom, 2));
}

/** The box of all that is to be seen of some paint. */
function seen(run: Run) {
    return run.Shapes.filter((shape) => shape.painted)
        .map((shape) => shape.box)
        .reduce<Box | null>(Union, null);
}

/** Divides paint into patches that do not touch each other. */
function patchesOf(run: Run): Run[] {
    let patches: { run: Run; box: Box }[] = [];
    for (const stroke of run.strokes) {
        const one = new Run();
        one.strokes.push(stroke);
        let box = seen(one);
        if (!box) continue;
        const apart: typeof patches = [];
        const strokes = [stroke];
        for (const patch of patches) {
            if (!Intersect(patch.box, box)) {
                apart.push(patch);
                continue;
            }
            strokes.push(...patch.run.strokes);
            box = Union(box, patch.box) as Box;
        }
        one.strokes.splice(0, 1, ...run.strokes.filter((each) => strokes.includes(each)));
        patches = [...apart, { run: one, box }];
    }
    return patches.map((patch) => patch.run);
}
