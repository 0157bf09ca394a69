import type { Box, DisplayNode, Point } from '../../engine/DisplayNode';
import { PlacesInWindow, UIVirtualLayout } from './UIVirtualLayout';

/** A column, from the top down. */
export class UIVerticalVirtualLayout extends UIVirtualLayout {
    /** Above the first item, and below the last. */
    protected _top = 0;
    protected _bottom = 0;

    DoContainer(count: number, content: DisplayNode, item: DisplayNode) {
        content.SetAnchor(content.AnchorX, 1);
        content.Height = this._top + count * (item.Height + this._space) + this._bottom;
    }

    DoLayout(view: Box, content: Box, item: DisplayNode) {
        const above = content.y + content.height - (view.y + view.height);
        return PlacesInWindow(above, view.height, this._top, item.Height + this._space);
    }

    GetPosition(index: number, { Height: height, AnchorY: anchor }: DisplayNode): Point {
        return { x: 0, y: -this._top - index * (height + this._space) - (1 - anchor) * height };
    }
}
