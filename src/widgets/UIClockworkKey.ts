import { Component } from '../engine/Component';
import type { DisplayNode } from '../engine/DisplayNode';

/** A key that a drag winds up. */
export class UIClockworkKey extends Component {
    /** What turns with the drag. */
    protected _target: DisplayNode | null = null;
}
