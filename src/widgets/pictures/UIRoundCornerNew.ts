import { Graphics } from '../../engine/Graphics';

/** A panel with round corners, always as large as its node. */
export class UIRoundCornerNew extends Graphics {
    protected _radius = 5;
    protected _fill = true;
    protected _stroke = false;
    protected _color = '#ffffff';
    protected _strokeColor = '#000000';
    protected _lineWidth = 1;

    get radius() {
        return this._radius;
    }

    set radius(radius: number) {
        this._radius = radius;
        this.Draw();
    }

    get fill() {
        return this._fill;
    }

    set fill(fill: boolean) {
        this._fill = fill;
        this.Draw();
    }

    get stroke() {
        return this._stroke;
    }

    set stroke(stroke: boolean) {
        this._stroke = stroke;
        this.Draw();
    }

    override OnEnable() {
        this.Node.On('size-changed', this.Draw, this);
        this.Draw();
    }

    override OnDisable() {
        this.Node.Off('size-changed', this.Draw, this);
    }

    /** Of the corners. */
    protected get Rounding() {
        return this._radius;
    }

    /** With neither filling nor line, the last picture stays. */
    private Draw() {
        if (!this._fill && !this._stroke) return;
        const { x, y, width, height } = this.Node.Box;
        this.Clear();
        if (this._fill) this.Rect(x, y, width, height, this.Rounding).Fill(this._color);
        if (this._stroke) this.Rect(x, y, width, height, this.Rounding).Stroke(this._strokeColor, this._lineWidth);
    }
}
