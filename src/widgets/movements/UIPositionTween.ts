import { Tween } from '../../engine/Tween';
import { UITween } from './UITween';

/** Brings its node from one place to another. */
export class UIPositionTween extends UITween {
    /** In the parent's space; y points up. */
    protected _fromPos: readonly [x: number, y: number] = [0, 0];
    protected _toPos: readonly [x: number, y: number] = [0, 0];

    protected override InitTween() {
        this.Node.MoveTo(...this._fromPos);
    }

    protected override GetTween() {
        const [X, Y] = this._toPos;
        return new Tween(this.Node).To(this._duration, { X, Y }, this._ease);
    }
}
