import { EGEOMInteractionType, Flip, UIGEOMElement } from './UIGEOMElement';

/** Keeps its node growing, or growing and shrinking. */
export class UIGEOMScale extends UIGEOMElement {
    protected _scale_frame = 0;
    protected _scale_type = EGEOMInteractionType.FLIP;
    protected _scale_max = 1.4;
    protected _scale_min = 0.8;
    private _step = 0;

    override OnEnable() {
        this._step = this._scale_frame;
    }

    override Update() {
        const { Node: node, _scale_frame: size, _scale_min: min, _scale_max: max } = this;
        if (this._scale_type === EGEOMInteractionType.FLIP) {
            const furthest = Math.max(node.ScaleX, node.ScaleY);
            const at = furthest > max ? furthest : Math.min(node.ScaleX, node.ScaleY);
            this._step = Flip(this._step, size, at, min, max);
        }
        node.ScaleX += this._step;
        node.ScaleY += this._step;
    }
}
