import type { Point } from './DisplayNode';
import { Renderable } from './Renderable';

export type ShapeStep =
    | { do: 'move' | 'line'; x: number; y: number }
    | { do: 'curve'; x1: number; y1: number; x2: number; y2: number; x: number; y: number }
    | { do: 'rect'; x: number; y: number; width: number; height: number; radius: number }
    | { do: 'close' }
    | { do: 'fill'; color: string; alpha: number }
    | { do: 'stroke'; color: string; alpha: number; width: number }
    /** Takes the shape out of what was filled last. */
    | { do: 'cut' };

/**
 * Draws lines and shapes in the node's own space. Steps add up to a path; `Fill`, `Stroke` and `Cut` use it
 * and begin a new one.
 */
export class Graphics extends Renderable {
    private _steps: ShapeStep[] = [];

    get Steps(): readonly ShapeStep[] {
        return this._steps;
    }

    Clear() {
        this._steps = [];
        this.Changed();
        return this;
    }

    Move(x: number, y: number) {
        return this.Step({ do: 'move', x, y });
    }

    Line(x: number, y: number) {
        return this.Step({ do: 'line', x, y });
    }

    Curve(x1: number, y1: number, x2: number, y2: number, x: number, y: number) {
        return this.Step({ do: 'curve', x1, y1, x2, y2, x, y });
    }

    /** Draws on the line that was stroked last: one long line costs less than many short ones. */
    Extend(x: number, y: number) {
        this._steps.splice(-1, 0, { do: 'line', x, y });
        this.Changed();
        return this;
    }

    /** A closed line through these points. */
    Polygon(corners: readonly Point[]) {
        for (const [index, { x, y }] of corners.entries()) this.Step({ do: index === 0 ? 'move' : 'line', x, y });
        return this.Close();
    }

    /** From its lower left corner. */
    Rect(x: number, y: number, width: number, height: number, radius = 0) {
        return this.Step({ do: 'rect', x, y, width, height, radius });
    }

    Close() {
        return this.Step({ do: 'close' });
    }

    Fill(color: string, alpha = 1) {
        return this.Step({ do: 'fill', color, alpha });
    }

    Stroke(color: string, width: number, alpha = 1) {
        return this.Step({ do: 'stroke', color, alpha, width });
    }

    Cut() {
        return this.Step({ do: 'cut' });
    }

    private Step(step: ShapeStep) {
        this._steps.push(step);
        this.Changed();
        return this;
    }
}
