import { Component } from '../engine/Component';

/** Keeps its node at given distances from its parent's edges. With both edges of a direction it stretches the node. */
export class UIWidget extends Component {
    protected _left?: number;
    protected _right?: number;
    protected _top?: number;
    protected _bottom?: number;

    override OnEnable() {
        this.Node.Parent?.On('size-changed', this.updateAlignment, this);
        this.updateAlignment();
    }

    override OnDisable() {
        this.Node.Parent?.Off('size-changed', this.updateAlignment, this);
    }

    /** Sets the distances; what is absent is left free. */
    Align(margins: { left?: number; right?: number; top?: number; bottom?: number }) {
        this._left = margins.left;
        this._right = margins.right;
        this._top = margins.top;
        this._bottom = margins.bottom;
        this.updateAlignment();
    }

    updateAlignment() {
        const { Node: node } = this;
        if (!node.Parent) return;
        const { x, y, width, height } = node.Parent.Box;
        const across = span(x, width, node.Width, node.AnchorX, this._left, this._right);
        const up = span(y, height, node.Height, node.AnchorY, this._bottom, this._top);
        node.Resize(across?.size ?? node.Width, up?.size ?? node.Height);
        node.MoveTo(across?.place ?? node.X, up?.place ?? node.Y);
    }
}

/** Size and place in one direction; nothing when neither edge holds. */
function span(from: number, room: number, size: number, anchor: number, near?: number, far?: number) {
    if (near === undefined && far === undefined) return undefined;
    const fitted = near !== undefined && far !== undefined ? room - near - far : size;
    const start = near !== undefined ? from + near : from + room - (far ?? 0) - fitted;
    return { size: fitted, place: start + anchor * fitted };
}
