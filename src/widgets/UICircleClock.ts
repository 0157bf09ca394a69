import { Component } from '../engine/Component';
import type { DisplayNode } from '../engine/DisplayNode';

/** A clock face whose hands can be dragged. */
export class UICircleClock extends Component {
    protected _minuteNeedle: DisplayNode | null = null;
    protected _hourNeedle: DisplayNode | null = null;
    protected _rightHour = 0;
    protected _rightMinute = 0;
    protected _minuteOffset = 3;
}
