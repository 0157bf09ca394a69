import { Component } from '../engine/Component';
import type { Graphics } from '../engine/Graphics';

/** A board to draw on with a finger. */
export class UIDrawingboard extends Component {
    protected _threshold = 1;
    protected _brushes: Graphics[] = [];
}
