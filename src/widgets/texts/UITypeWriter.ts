import { Component } from '../../engine/Component';
import { Typing } from './Typing';
import type { UILabel } from './UILabel';

/** Types the text of a label. */
export class UITypeWriter extends Component {
    protected _label: UILabel | null = null;
    /** Seconds for each character. */
    protected _interval = 0.05;
    private _typing: Typing | null = null;
    private _onCompleted: (() => void) | null = null;

    get playing() {
        return this._typing !== null;
    }

    get string() {
        return this._label?.Text ?? '';
    }

    set string(text: string) {
        if (!this._label) return;
        this._label.Text = text;
        this._label.Shown = Number.POSITIVE_INFINITY;
    }

    get interval() {
        return this._interval;
    }

    set interval(seconds: number) {
        this._interval = Math.max(0, seconds);
    }

    /** Does nothing while it types, and for an empty text. */
    play<Owner>(text: string, onCompleted?: (this: Owner) => void, owner?: Owner) {
        if (!text || this._typing || !this._label) return;
        this.string = text;
        this._typing = new Typing(this._label, this._interval);
        this._onCompleted = () => onCompleted?.call(owner as Owner);
    }

    /** Leaves the text as far as it has got, and calls nobody. */
    stop() {
        this._typing = null;
        this._onCompleted = null;
    }

    override Update(seconds: number) {
        if (!this._typing || this._typing.Advance(seconds) > 0) return;
        const onCompleted = this._onCompleted;
        this._typing.End();
        this.stop();
        onCompleted?.();
    }
}
