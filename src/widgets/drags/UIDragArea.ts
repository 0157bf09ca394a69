import { Component } from '../../engine/Component';
import type { DisplayNode, Point } from '../../engine/DisplayNode';

/** Holds what is dragged. */
export abstract class UIDragArea extends Component {
    /** The nearest place that `item` may take, in its parent's space. `whole`: no part of it looks out. */
    abstract CalculatePosition(place: Point, item: DisplayNode, whole: boolean): Point;
}
