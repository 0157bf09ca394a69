import { CloneBranch } from '../../engine/assets/Build';
import type { DisplayNode } from '../../engine/DisplayNode';

/** A drawn node and as many copies of it as are needed at a time; hidden ones wait here to be used again. */
export class UINodePool {
    private readonly _spare: DisplayNode[];

    constructor(private readonly _template: DisplayNode) {
        this._spare = [_template];
    }

    /** Still hidden, so that it can be put in its place first. */
    GetNode() {
        const spare = this._spare.pop();
        if (spare) return spare;
        const copy = CloneBranch(this._template);
        copy.Active = false;
        this._template.Parent?.Add(copy);
        return copy;
    }

    Recycle(node: DisplayNode) {
        node.Active = false;
        this._spare.push(node);
    }
}
