import type { SpriteFrame } from '../../engine/assets/Asset';
import type { Point } from '../../engine/DisplayNode';
import { computeUv, splitPolygon } from '../../engine/Polygon';
import { Sprite, type Triangles } from '../../engine/Sprite';

/**
 * A picture cut to an outline: it is seen and touched only there. `lineCutPolygon` gives the outlines of pieces.
 *
 *     piece.spriteFrame = picture;
 *     piece.polygon = lineCutPolygon(from, to, piece.polygon)[0];
 */
export class SplitRender extends Sprite {
    /** In the picture's own units around the node's origin, anticlockwise. */
    protected _polygon: readonly Point[] = [];

    get spriteFrame() {
        return this.Frame;
    }

    /** Another picture is whole again. */
    set spriteFrame(frame: SpriteFrame | null) {
        const isNew = frame !== null && frame !== this.Frame;
        this.Frame = frame;
        if (!isNew) return;
        const [x, y] = [frame.Width / 2, frame.Height / 2];
        this.Node.Resize(frame.Width, frame.Height);
        this.polygon = [
            { x: -x, y: -y },
            { x, y: -y },
            { x, y },
            { x: -x, y },
        ];
    }

    get polygon() {
        return this._polygon;
    }

    set polygon(polygon: readonly Point[]) {
        this._polygon = polygon;
        this.Node.Outline = polygon;
        this.Changed();
    }

    override get Triangles(): Triangles | null {
        const { Frame: frame, _polygon: corners } = this;
        if (!frame || corners.length < 3) return null;
        return { corners, places: computeUv(corners, frame.Width, frame.Height), order: splitPolygon(corners) };
    }

    override OnEnable() {
        this.Node.Outline = this._polygon;
    }

    override OnDisable() {
        this.Node.Outline = null;
    }
}
