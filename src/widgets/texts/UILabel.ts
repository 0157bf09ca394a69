import { Label } from '../../engine/text/Label';
import type { TextRun } from '../../engine/text/Layout';

/** A text that can lose its colour. */
export class UILabel extends Label {
    protected _useGrayscale = false;

    get grayscale() {
        return this._useGrayscale;
    }

    set grayscale(grayscale: boolean) {
        if (grayscale === this._useGrayscale) return;
        this._useGrayscale = grayscale;
        this.Arrange();
    }

    protected override Runs(): TextRun[] {
        const runs = super.Runs();
        return this._useGrayscale ? runs.map((run) => ({ ...run, color: toGray(run.color) })) : runs;
    }
}

/** As bright as the colour "#rgb" or "#rrggbb" seems to the eye; other ways to write a colour stay as they are. */
function toGray(color: string) {
    const digits = /^#([\da-f]{3}|[\da-f]{6})$/i.exec(color)?.[1];
    if (!digits) return color;
    const step = digits.length / 3;
    const [red = 0, green = 0, blue = 0] = [0, 1, 2].map((channel) => {
        const value = digits.slice(channel * step, (channel + 1) * step);
        return Number.parseInt(step === 1 ? value + value : value, 16);
    });
    const gray = Math.round(0.299 * red + 0.587 * green + 0.114 * blue);
    return `#${gray.toString(16).padStart(2, '0').repeat(3)}`;
}
