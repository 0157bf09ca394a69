import { EGEOMInteractionType, Flip, UIGEOMElement } from './UIGEOMElement';

/** Keeps turning its node, in degrees anticlockwise. */
export class UIGEOMRotate extends UIGEOMElement {
    protected _angleFrame = 1;
    protected _angleType = EGEOMInteractionType.LINE;
    protected _angleMax = 360;
    protected _angleMin = -360;
    private _step = 0;

    override OnEnable() {
        this._step = this._angleFrame;
    }

    override Update() {
        const { Node: node, _angleType: type, _angleFrame: size, _angleMin: min, _angleMax: max } = this;
        if (type === EGEOMInteractionType.FLIP) this._step = Flip(this._step, size, node.Angle, min, max);
        node.Angle += this._step;
    }
}
