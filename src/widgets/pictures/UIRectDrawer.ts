import type { Box } from '../../engine/DisplayNode';
import { Graphics } from '../../engine/Graphics';

/** Shows where a rectangle lies, for whoever works on a layout. */
export class UIRectDrawer extends Graphics {
    protected _rect: Box = { x: 0, y: 0, width: 0, height: 0 };
    /** Only while a drawing is being made: the game shows nothing then. */
    protected _isEditor = true;

    override OnEnable() {
        if (this._isEditor) return;
        const { x, y, width, height } = this._rect;
        this.Clear().Rect(x, y, width, height).Stroke('#ff0000', 4);
    }
}
