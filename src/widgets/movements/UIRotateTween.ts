import { Tween } from '../../engine/Tween';
import { UITween } from './UITween';

/** Turns its node from one angle to another, in degrees anticlockwise. */
export class UIRotateTween extends UITween {
    protected _startAngle = 0;
    protected _endAngle = 0;

    protected override InitTween() {
        this.Node.Angle = this._startAngle;
    }

    protected override GetTween() {
        return new Tween(this.Node).To(this._duration, { Angle: this._endAngle }, this._ease);
    }
}
