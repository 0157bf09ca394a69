import type { Point } from '../../engine/DisplayNode';
import { Mask } from '../../engine/Mask';

/** A mask of any outline. Without one it is the node's box, with round corners if it has a `radius`. */
export class UIMask extends Mask {
    /** Around the node's origin, anticlockwise; y points up. */
    protected _polygon: readonly Point[] | null = null;

    get polygon() {
        return this._polygon;
    }

    set polygon(polygon: readonly Point[] | null) {
        this._polygon = polygon;
        if (this.IsRunning) this.Node.Outline = polygon;
    }

    override OnEnable() {
        super.OnEnable();
        this.Node.Outline = this._polygon;
    }

    override OnDisable() {
        super.OnDisable();
        this.Node.Outline = null;
    }
}
