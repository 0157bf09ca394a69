import type { HintNode } from './HintNode';

/**
 * Which hint helps now: that of the first open step, or of the first open one that it needs, and so on. The next
 * request goes on from there and never comes back to what lies behind.
 */
export class HintTree {
    private readonly _nodes: HintNode[] = [];
    /** From a root down to the last answer. */
    private _path: readonly HintNode[] = [];
    private _isAllFinished = false;

    /** Steps that need each other stand below each other, all others side by side, in the order of the story. */
    AddNode(...nodes: HintNode[]) {
        this._nodes.push(...nodes);
    }

    /** `otherwise` when all is done. */
    GetHint(otherwise: number): number {
        if (!this._isAllFinished) this.GoOn();
        return this._path.at(-1)?.Key ?? otherwise;
    }

    private GoOn() {
        const path = this._path;
        let level = path.length - 1;
        while (level >= 0 && !path[level]?.IsFinished()) level--;
        if (level < 0 && path.length > 0) return;
        while (level > 0 && path[level - 1]?.IsFinished()) level--;
        const above = path.slice(0, Math.max(0, level));
        const steps = above.at(-1)?.Children ?? this._nodes;
        const done = path[level];
        this._path = [...above, ...Descend(steps.slice(done ? steps.indexOf(done) + 1 : 0))];
        this._isAllFinished = this._path.length === 0;
    }
}

/** The first open step, the first open one that it needs, and so on. */
function Descend(steps: readonly HintNode[]): readonly HintNode[] {
    const open = steps.find((step) => !step.IsFinished());
    return open ? [open, ...Descend(open.Children)] : [];
}
