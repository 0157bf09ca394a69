import type { Point } from '../../../engine/DisplayNode';
import { UIMask } from '../../../widgets/pictures/UIMask';

/** A mask with slanted sides: it leans to the right by `offsetX`, or to the left below 0. */
export class UIVoteMask extends UIMask {
    protected _offsetX = 10;
    protected _topMargin = 0;
    protected _bottomMargin = 0;

    get OffsetX() {
        return this._offsetX;
    }

    set OffsetX(offset: number) {
        this._offsetX = offset;
        this.Redraw();
    }

    override OnEnable() {
        super.OnEnable();
        this.Node.On('size-changed', this.Redraw, this);
        this.Redraw();
    }

    override OnDisable() {
        super.OnDisable();
        this.Node.Off('size-changed', this.Redraw, this);
    }

    /** Without a slant it is the node's box. */
    private Redraw() {
        this.polygon = this._offsetX ? this.Slant() : null;
    }

    private Slant(): readonly Point[] {
        const { x, y, width, height } = this.Node.Box;
        const [bottom, top] = [y + this._bottomMargin, y + height - this._topMargin];
        const [right, left] = [Math.max(0, this._offsetX), Math.max(0, -this._offsetX)];
        return [
            { x: x + left, y: bottom },
            { x: x + width - right, y: bottom },
            { x: x + width - left, y: top },
            { x: x + right, y: top },
        ];
    }
}
