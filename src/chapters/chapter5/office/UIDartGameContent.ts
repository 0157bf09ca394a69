import { Component } from '../../../engine/Component';
import type { DisplayNode } from '../../../engine/DisplayNode';

/** The board of the darts game: an aim that wanders by itself. */
export class UIDartGameContent extends Component {
    protected _row: DisplayNode | null = null;
    protected _col: DisplayNode | null = null;
    protected _handle: DisplayNode | null = null;
    protected _radius = 100;
}
