import type { Point } from './DisplayNode';

export type TouchPhase = 'touch-start' | 'touch-move' | 'touch-end' | 'touch-cancel';

/** A finger on the glass, in one of its phases. Places are in world space. */
export class TouchEvent {
    /** Set by a listener: the parents do not hear of this phase. Widgets leave a stopped touch alone. */
    Stopped = false;
    /** Set anew in each phase: the nodes beneath have the touch too. */
    PassThrough = false;

    constructor(
        readonly Phase: TouchPhase,
        readonly Id: number,
        readonly X: number,
        readonly Y: number,
        readonly StartX: number,
        readonly StartY: number,
        /** The way since the last event. */
        readonly DeltaX: number,
        readonly DeltaY: number,
    ) {}

    get Place(): Point {
        return { x: this.X, y: this.Y };
    }
}

/** The mouse wheel, turned above a node. */
export class WheelEvent {
    Stopped = false;
    PassThrough = false;

    constructor(
        readonly X: number,
        readonly Y: number,
        readonly DeltaX: number,
        readonly DeltaY: number,
    ) {}
}
