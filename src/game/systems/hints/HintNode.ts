import type { HintDefine } from '#numbers';

/** One hint, for a step that has to be done. */
export class HintNode {
    private readonly _children: HintNode[] = [];

    /**
     * Without `isDone` the step is never done, and its hint the last one. `onMet` hears each time that the step is
     * looked at and found open.
     */
    constructor(
        readonly Key: HintDefine,
        private readonly _isDone?: () => boolean,
        private readonly _onMet?: () => void,
    ) {}

    /** What has to be done before, in this order. */
    get Children(): readonly HintNode[] {
        return this._children;
    }

    /** A step may be needed for several others. */
    AddChild(...nodes: HintNode[]) {
        this._children.push(...nodes);
        return this;
    }

    IsFinished() {
        if (this._isDone?.()) return true;
        this._onMet?.();
        return false;
    }
}
