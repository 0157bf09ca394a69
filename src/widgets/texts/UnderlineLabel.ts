import { UILabel } from './UILabel';

/** A text on a line of its own colour, which may lie lower than an ordinary underline. */
export class UnderlineLabel extends UILabel {
    protected override _underline = true;
    protected _underLineColor = '#ffffff';
    protected _underLineOffset = 0;

    get underlineColor() {
        return this._underLineColor;
    }

    set underlineColor(color: string) {
        if (color === this._underLineColor) return;
        this._underLineColor = color;
        this.Arrange();
    }

    get underLineOffset() {
        return this._underLineOffset;
    }

    set underLineOffset(offset: number) {
        if (offset === this._underLineOffset) return;
        this._underLineOffset = offset;
        this.Arrange();
    }

    protected override Runs() {
        return super.Runs().map((run) => ({
            ...run,
            lineColor: this._underLineColor,
            lineDrop: this._underLineOffset,
        }));
    }
}
