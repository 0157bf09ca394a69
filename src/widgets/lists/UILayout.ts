import { ChildLayout } from './ChildLayout';

/** Puts its children in a row or column. Who is hidden leaves no gap. */
export class UILayout extends ChildLayout {
    /** Where the children go one after the other, beginning at the opposite edge. */
    protected _direction: 'right' | 'left' | 'down' | 'up' = 'down';
    protected _spacing = 0;
    /** Before the first child, and behind the last where the node takes their length. */
    protected _margin = 0;
    /** The node becomes as long as its children need. */
    protected _fit = true;

    get Spacing() {
        return this._spacing;
    }

    set Spacing(spacing: number) {
        this._spacing = spacing;
        this.UpdateLayout();
    }

    get Margin() {
        return this._margin;
    }

    set Margin(margin: number) {
        this._margin = margin;
        this.UpdateLayout();
    }

    /** Puts all in their places now; changes of the children do so by themselves while the node is shown. */
    override UpdateLayout() {
        const isRow = this._direction === 'right' || this._direction === 'left';
        const shown = this.Node.Children.filter((child) => child.Active);
        const lengths = shown.map((child) => (isRow ? child.BoxInParent.width : child.BoxInParent.height));
        const gaps = Math.max(0, shown.length - 1) * this._spacing + 2 * this._margin;
        const whole = lengths.reduce((sum, length) => sum + length, gaps);
        if (this._fit && isRow) this.Node.Width = whole;
        else if (this._fit) this.Node.Height = whole;
        const sign = this._direction === 'right' || this._direction === 'up' ? 1 : -1;
        let edge = this.FirstEdge(isRow, sign) + sign * this._margin;
        for (const [index, child] of shown.entries()) {
            const length = lengths[index] ?? 0;
            const { x, y, width, height } = child.BoxInParent;
            const middle = edge + (sign * length) / 2;
            if (isRow) child.X += middle - (x + width / 2);
            else child.Y += middle - (y + height / 2);
            edge += sign * (length + this._spacing);
        }
    }

    private FirstEdge(isRow: boolean, sign: number) {
        const { x, y, width, height } = this.Node.Box;
        if (isRow) return sign > 0 ? x : x + width;
        return sign > 0 ? y : y + height;
    }
}
