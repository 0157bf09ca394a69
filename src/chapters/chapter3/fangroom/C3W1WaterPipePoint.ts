import { Component } from '../../../engine/Component';

/** A valve of the irrigation board. */
export class C3W1WaterPipePoint extends Component {
    /** Its colour: 1 yellow, 2 red, 4 green, 8 purple. */
    protected _type = 0;
}
