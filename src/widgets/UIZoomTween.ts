import { Component } from '../engine/Component';
import { Tween } from '../engine/Tween';

/** Lets its node grow from nothing whenever it is shown. */
export class UIZoomTween extends Component {
    /** Seconds. */
    protected _duration = 2;
    private _tween: Tween | null = null;

    Play() {
        this._tween?.Stop();
        this.Node.Scale = 0;
        this._tween = new Tween(this.Node).To(this._duration, { Scale: 1 }, 'backOut').Start();
    }

    override OnEnable() {
        this.Play();
    }

    override OnDisable() {
        this._tween?.Stop();
    }
}
