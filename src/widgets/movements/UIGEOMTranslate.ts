import type { Point } from '../../engine/DisplayNode';
import { EGEOMInteractionType, Flip, UIGEOMElement } from './UIGEOMElement';

/** Keeps its node moving; a direction whose limits are one stands still. */
export class UIGEOMTranslate extends UIGEOMElement {
    protected _pos_frame = 1;
    protected _pos_type = EGEOMInteractionType.FLIP;
    protected _pos_max: Point = { x: 0, y: 0 };
    protected _pos_min: Point = { x: 0, y: 0 };
    private _step: Point = { x: 0, y: 0 };

    override OnEnable() {
        const { _pos_frame: size, _pos_min: min, _pos_max: max } = this;
        this._step = { x: max.x > min.x ? size : 0, y: max.y > min.y ? size : 0 };
    }

    override Update() {
        const { Node: node, _step: step, _pos_frame: size, _pos_min: min, _pos_max: max } = this;
        if (this._pos_type === EGEOMInteractionType.FLIP) {
            step.x = Flip(step.x, size, node.X, min.x, max.x);
            step.y = Flip(step.y, size, node.Y, min.y, max.y);
        }
        node.MoveTo(node.X + step.x, node.Y + step.y);
    }
}
