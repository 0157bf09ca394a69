import { Component } from './Component';

/** Shows of its branch only what lies inside the node's box, which may have round corners. */
export class Mask extends Component {
    /** The corners' radius; half of the box's side gives a circle. */
    protected _radius = 0;

    get Radius() {
        return this._radius;
    }

    set Radius(radius: number) {
        this._radius = radius;
    }

    override OnEnable() {
        this.Node.Crops = true;
    }

    override OnDisable() {
        this.Node.Crops = false;
    }
}
