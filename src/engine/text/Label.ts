import type { TextRun } from './Layout';
import { TextWidth } from './Metrics';
import { Text } from './Text';

/** A text in one style. */
export class Label extends Text {
    protected _underline = false;
    /** The text becomes smaller rather than wider than this; 0 lets it be. */
    protected _shrinkTo = 0;

    get Size() {
        return this._size;
    }

    set Size(size: number) {
        this._size = size;
        this.Arrange();
    }

    get Color() {
        return this._color;
    }

    set Color(color: string) {
        if (color === this._color) return;
        this._color = color;
        this.Arrange();
    }

    protected override Runs(): TextRun[] {
        const width = this._shrinkTo ? TextWidth(this._text, this._size, this._bold) : 0;
        const size = width > this._shrinkTo ? (this._size * this._shrinkTo) / width : this._size;
        const { _text: text, _color: color, _bold: bold, _serif: serif, _underline: underline } = this;
        return [{ text, size, color, bold, serif, underline }];
    }
}
