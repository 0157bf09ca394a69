import type { Box, DisplayNode, Point } from '../../engine/DisplayNode';
import { PlacesInWindow, UIVirtualLayout } from './UIVirtualLayout';

/** A row, from left to right. */
export class UIHorizontalVirtualLayout extends UIVirtualLayout {
    /** Before the first item, and behind the last. */
    protected _left = 0;
    protected _right = 0;

    DoContainer(count: number, content: DisplayNode, item: DisplayNode) {
        content.SetAnchor(0, content.AnchorY);
        content.Width = this._left + count * (item.Width + this._space) + this._right;
    }

    DoLayout(view: Box, content: Box, item: DisplayNode) {
        return PlacesInWindow(view.x - content.x, view.width, this._left, item.Width + this._space);
    }

    GetPosition(index: number, { Width: width, AnchorX: anchor }: DisplayNode): Point {
        return { x: this._left + index * (width + this._space) + anchor * width, y: 0 };
    }
}
