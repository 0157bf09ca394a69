import { EGEOMInteractionType, Flip, UIGEOMElement } from './UIGEOMElement';

/** Keeps its node growing, or growing and shrinking. */
export class UIGEOMScale extends UIGEOMElement {
    protected _scaleFrame = 0;
    protected _scaleType = EGEOMInteractionType.FLIP;
    protected _scaleMax = 1.4;
    protected _scaleMin = 0.8;
    private _step = 0;

    override OnEnable() {
        this._step = this._scaleFrame;
    }

    override Update() {
        const { Node: node, _scaleFrame: size, _scaleMin: min, _scaleMax: max } = this;
        if (this._scaleType === EGEOMInteractionType.FLIP) {
            const furthest = Math.max(node.ScaleX, node.ScaleY);
            const at = furthest > max ? furthest : Math.min(node.ScaleX, node.ScaleY);
            this._step = Flip(this._step, size, at, min, max);
        }
        node.ScaleX += this._step;
        node.ScaleY += this._step;
    }
}
