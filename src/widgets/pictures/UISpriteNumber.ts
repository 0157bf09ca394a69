import { Component } from '../../engine/Component';
import type { UIMultiSprite } from './UIMultiSprite';

/** A number in drawn digits, with leading zeros. */
export class UISpriteNumber extends Component {
    /** The places, the highest first; each holds the pictures of all digits from 0 on. */
    protected _scoreSprites: UIMultiSprite[] = [];
    private _num = 0;

    get MaxNum() {
        return this.Base ** this._scoreSprites.length - 1;
    }

    get num() {
        return this._num;
    }

    set num(num: number) {
        if (num > this.MaxNum) {
            // The log keeps no warnings.
            console.warn('【UISpriteNumber】 value out of range');
            return;
        }
        this._num = Math.max(0, num);
        let rest = this._num;
        for (const place of [...this._scoreSprites].reverse()) {
            place.Index = rest % this.Base;
            rest = Math.floor(rest / this.Base);
        }
    }

    private get Base() {
        return this._scoreSprites[0]?.Length ?? 0;
    }
}
