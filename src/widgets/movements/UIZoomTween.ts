import { Tween } from '../../engine/Tween';
import { UITween } from './UITween';

/** Lets its node grow from nothing. */
export class UIZoomTween extends UITween {
    protected _fromScale: readonly [x: number, y: number] = [0, 0];
    protected _toScale: readonly [x: number, y: number] = [1, 1];

    protected override InitTween() {
        [this.Node.ScaleX, this.Node.ScaleY] = this._fromScale;
    }

    protected override GetTween() {
        const [ScaleX, ScaleY] = this._toScale;
        return new Tween(this.Node).To(this._duration, { ScaleX, ScaleY }, this._ease);
    }
}
