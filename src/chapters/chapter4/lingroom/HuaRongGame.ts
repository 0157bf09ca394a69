import { Component } from '../../../engine/Component';
import type { DisplayNode } from '../../../engine/DisplayNode';

/** Stands in for the real one, so that the drawing compiles. */
export class HuaRongGame extends Component {
    /** One of each shape, to be copied: their (0, 0) is the lower left corner of their first cell. */
    protected _templates: readonly DisplayNode[] = [];
}
