import { EGEOMInteractionType, Flip, UIGEOMElement } from './UIGEOMElement';

/** Keeps turning its node, in degrees anticlockwise. */
export class UIGEOMRotate extends UIGEOMElement {
    protected _angle_frame = 1;
    protected _angle_type = EGEOMInteractionType.LINE;
    protected _angle_max = 360;
    protected _angle_min = -360;
    private _step = 0;

    override OnEnable() {
        this._step = this._angle_frame;
    }

    override Update() {
        const { Node: node, _angle_type: type, _angle_frame: size, _angle_min: min, _angle_max: max } = this;
        if (type === EGEOMInteractionType.FLIP) this._step = Flip(this._step, size, node.Angle, min, max);
        node.Angle += this._step;
    }
}
