import { Component } from '../../../engine/Component';
import type { DisplayNode } from '../../../engine/DisplayNode';

/** The irrigation board. */
export class C3W1WaterPipeMiniGame extends Component {
    protected _pipes: DisplayNode | null = null;
    protected _points: DisplayNode | null = null;
    protected _flowers: DisplayNode | null = null;
}
