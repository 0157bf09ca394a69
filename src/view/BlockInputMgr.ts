import { DisplayNode } from '../engine/DisplayNode';
import { DesignHeight, DesignWidth } from '../engine/Stage';

/**
 * Swallows every touch while somebody wants input to be blocked. Each `Block` needs one `Unblock`;
 * an `Unblock` too many is forgotten.
 */
export class BlockInputMgr {
    /** Stands in front of everything. */
    readonly Node = new DisplayNode('BlockInput');
    private _count = 0;

    constructor() {
        this.Node.Resize(DesignWidth, DesignHeight);
        this.Node.Solid = true;
        this.Node.Active = false;
        this.Node.On('touch-start', () => {});
        this.Node.On('mouse-wheel', () => {});
    }

    Block() {
        this._count++;
        this.Node.Active = true;
    }

    Unblock() {
        this._count = Math.max(0, this._count - 1);
        this.Node.Active = this._count > 0;
    }
}
