import type { PartData, TextData } from '../../src/engine/Drawing';
import type { Box } from './Box';
import type { Shape } from './Extent';
import type { Matrix, Point } from './Matrix';
import type { Stroke } from './Paint';
import type { Element, SvgFile } from './Source';

/** A stretch of paint between two parts: one texture. */
export class Run {
    readonly strokes: (Stroke & { shapes: Shape[] })[] = [];

    get Shapes() {
        return this.strokes.flatMap((stroke) => stroke.shapes);
    }
}

/** Where ids are looked up: a file's own parts, or those of one borrowed drawing. */
export interface Scope {
    readonly file: SvgFile;
    readonly root: Part;
    readonly parts: Map<string, Part>;
}

/** A node in the making. Its own space is that of the file, y down, with the scale of nameless groups worked in. */
export interface Part {
    readonly name: string;
    readonly element: Element;
    /** The drawing that a <use> with an id takes over. */
    readonly borrowed: Element | null;
    readonly scope: Scope;
    readonly parent: Part | null;
    readonly key: boolean;
    /** From its own space to its parent's, and to the file's. */
    readonly toParent: Matrix;
    readonly toScreen: Matrix;
    /** What stands around it: from there, without its own transform, to its parent's space. */
    readonly around: Matrix;
    /** Whether its place is given; else it stands in the middle of its box. */
    readonly placed: boolean;
    /** In drawing order, from the back to the front. */
    readonly content: (Run | Part)[];
    opacity: number;
    text?: TextData;
    /** The rest is known once all that it holds is. */
    box: Box;
    origin: Point;
    touched: boolean;
    number: number;
    data: PartData | null;
}
