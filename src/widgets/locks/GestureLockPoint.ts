import { Component } from '../../engine/Component';
import type { DisplayNode } from '../../engine/DisplayNode';

/** One point of a GestureLock. */
export class GestureLockPoint extends Component {
    protected _extinguishNode: DisplayNode | null = null;
    protected _lightenNode: DisplayNode | null = null;

    Light(on: boolean) {
        if (this._extinguishNode) this._extinguishNode.Active = !on;
        if (this._lightenNode) this._lightenNode.Active = on;
    }
}
