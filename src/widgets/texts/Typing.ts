import type { Text } from '../../engine/text/Text';

/** Sums of frame times miss a round number by a hair. */
const Hair = 1e-9;

/** Uncovers a text character by character. */
export class Typing {
    private _passed = 0;

    /** `interval`: seconds for each character. */
    constructor(
        private readonly _text: Text,
        private readonly _interval: number,
    ) {
        _text.Shown = 0;
    }

    /** Gives the number of characters that are still covered. */
    Advance(seconds: number) {
        this._passed += seconds;
        this._text.Shown = Math.floor(this._passed / this._interval + Hair);
        return Math.max(0, this._text.Length - this._text.Shown);
    }

    /** Uncovers the rest at once. */
    End() {
        this._text.Shown = Number.POSITIVE_INFINITY;
    }
}
