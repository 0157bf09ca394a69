import { Component } from '../engine/Component';
import type { DisplayNode } from '../engine/DisplayNode';

export class GestureLockPoint extends Component {
    protected _extinguishNode: DisplayNode | null = null;
    protected _lightenNode: DisplayNode | null = null;
}
