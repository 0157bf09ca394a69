import type { TouchEvent } from '../../engine/TouchEvent';
import { AngleOf, type Drum, NearestFace, SeenOf, Wrap } from './Drum';
import { UIDragScrollKey } from './UIDragScrollKey';

/** A tap so far above the middle, in parts of the drum's height, brings down what is seen there. */
const UpperPart = 0.2;

/**
 * A drum without end. What stands in its target are its faces, from the first to the last; the target's box is where
 * the drum is seen.
 *
 *     <g id="Key1" class="UIDragScrollLoopKey"><metadata>{ "UIDragScrollLoopKey": { "target": "#Drum", "quantiles": 4 } }</metadata>
 *         <g id="Drum" class="Mask"><rect … fill="#1f7048"/><g id="Red">…</g><g id="Yellow">…</g> …</g>
 *     </g>
 */
export class UIDragScrollLoopKey extends UIDragScrollKey {
    /** The angle at which the first face looks at the player. */
    protected _focusOffset = 0.4;
    private _offsetRadian = 0;
    /** The face at which the drum stands or will stand, counted on from turn to turn. */
    private _face = 0;

    /** How far the drum is turned; may pass a whole turn. */
    get OffsetRadian() {
        return this._offsetRadian;
    }

    set OffsetRadian(angle: number) {
        this._offsetRadian = angle;
        const target = this._target;
        if (!target) return;
        const { y: foot, height } = target.Box;
        for (const [face, node] of target.Children.entries()) {
            const { bottom, top } = SeenOf(this.Drum, face, angle);
            node.Active = top > bottom;
            if (!node.Active) continue;
            node.ScaleY = ((top - bottom) * height) / 2 / node.Height;
            node.Y = foot + ((bottom + 1) * height) / 2 - node.Box.y * node.ScaleY;
        }
    }

    private get Drum(): Drum {
        return { faces: this._quantiles, focus: this._focusOffset };
    }

    protected override OnSetValue() {
        this._face = this.KeyValue;
        this.OffsetRadian = AngleOf(this.Drum, this._face);
    }

    /** A finger that goes the drum's whole height turns it half round. */
    protected override OnDragScrollMoving(way: number) {
        this.OffsetRadian -= (way / (this._target?.Height ?? 1)) * Math.PI;
    }

    protected override OnDragScrollEnd() {
        return this._quantiles > 1 ? this.TurnTo(NearestFace(this.Drum, this.OffsetRadian)) : 0;
    }

    /** Also a touch turns it, for whoever does not pull. */
    protected override OnTouchClick(event: TouchEvent) {
        super.OnTouchClick(event);
        const { X: x, Y: y } = event;
        const isAbove = this._target && this._target.ToLocal({ x, y }).y > this._target.Height * UpperPart;
        this.Rest(this.TurnTo(this._face + (isAbove ? -1 : 1)));
    }

    private TurnTo(face: number) {
        this._face = face;
        this.Snap(this.OffsetRadian, AngleOf(this.Drum, face), (angle) => {
            this.OffsetRadian = angle;
        });
        return Wrap(face, this._quantiles);
    }
}
