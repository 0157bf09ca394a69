import { Component } from '../engine/Component';
import type { DisplayNode } from '../engine/DisplayNode';

/** Stands in for the real one, so that the drawing compiles. */
export class UIAudioFrame extends Component {
    protected _frame: DisplayNode | null = null;
    protected _handler: DisplayNode | null = null;
    protected _duration = 1;
}
