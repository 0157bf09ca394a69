import type { Box, DisplayNode } from '../../engine/DisplayNode';
import type { BaseReuseItemCtrl, IReuseViewModel } from './BaseReuseItemCtrl';
import type { LayoutObject } from './UIReuseLayout';

/** An item of a long list: its place and its controller, and a node while it can be seen. */
export class ReuseSimItem {
    readonly Place: LayoutObject;
    private _node: DisplayNode | null = null;

    constructor(
        private readonly _ctrl: BaseReuseItemCtrl,
        pattern: LayoutObject,
    ) {
        this.Place = { ...pattern };
    }

    get Visible() {
        return this._node !== null;
    }

    /** Whether it touches a box of the sheet. */
    Meets({ x, y, width, height }: Box) {
        const place = this.Place;
        const left = place.x - place.width * place.anchorX;
        const bottom = place.y - place.height * place.anchorY;
        return left <= x + width && left + place.width >= x && bottom <= y + height && bottom + place.height >= y;
    }

    Attach(node: DisplayNode, parts: IReuseViewModel | null, data: unknown) {
        this._node = node;
        this._ctrl.VM = parts;
        this.Put(node);
        node.Active = true;
        this._ctrl.OnShow();
        this._ctrl.OnRefresh(data);
    }

    /** It may have moved, too. */
    Refresh(data: unknown) {
        if (this._node) this.Put(this._node);
        this._ctrl.OnRefresh(data);
    }

    /** Gives its node back. */
    Dettach() {
        const node = this._node;
        if (!node) return null;
        this._node = null;
        node.Active = false;
        this._ctrl.OnHide();
        this._ctrl.VM = null;
        return node;
    }

    private Put(node: DisplayNode) {
        const { x, y, width, height, anchorX, anchorY, scaleX, scaleY } = this.Place;
        node.SetAnchor(anchorX, anchorY);
        node.Resize(width, height);
        node.MoveTo(x, y);
        node.ScaleX = scaleX;
        node.ScaleY = scaleY;
    }
}
