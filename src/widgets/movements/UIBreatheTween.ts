import { UIZoomTween } from './UIZoomTween';

/** Lets its node grow and shrink again: one pass is both. */
export class UIBreatheTween extends UIZoomTween {
    protected override _fromScale: readonly [x: number, y: number] = [1, 1];
    protected override _toScale: readonly [x: number, y: number] = [2, 2];

    protected override GetTween() {
        const [ScaleX, ScaleY] = this._fromScale;
        return super.GetTween().To(this._duration, { ScaleX, ScaleY }, this._ease);
    }
}
