import { Component } from '../../../engine/Component';
import type { DisplayNode } from '../../../engine/DisplayNode';

/** Stands in for the real one, so that the drawing compiles. */
export class PendulumContent extends Component {
    protected _handle: DisplayNode | null = null;
    protected _orgin: DisplayNode | null = null;
    protected _ranges: readonly { minValue: number; maxValue: number }[] = [];
}
