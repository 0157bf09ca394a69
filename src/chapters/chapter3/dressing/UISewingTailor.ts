import { Component } from '../../../engine/Component';
import type { DisplayNode, Point } from '../../../engine/DisplayNode';
import type { UIGroupSerialize } from '../../../widgets/UIGroupSerialize';

/** One line to cut along. */
export interface SewingPoint {
    readonly StartPoint: Point;
    readonly EndPoint: Point;
}

/** One piece of cloth: its lines, and a button for each. */
export interface SewingTailorItem {
    readonly sewingPoints: readonly SewingPoint[];
    readonly CircleGroup: UIGroupSerialize;
    readonly Node: DisplayNode;
}

/** Cuts pieces of cloth one after the other. Only its settings yet: the drawing needs them. */
export class UISewingTailor extends Component {
    protected _tailorItems: readonly SewingTailorItem[] = [];
    /** The scissors that travel along the lines. */
    protected _target: DisplayNode | null = null;
}
