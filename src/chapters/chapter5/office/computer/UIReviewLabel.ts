import { Component } from '../../../../engine/Component';
import type { UILabel } from '../../../../widgets/texts/UILabel';

/** Sums of frame times miss a round number by a hair. */
const Hair = 1e-9;

/** One line of the chat in the computer. It takes its place at once, and is typed there. */
export class UIReviewLabel extends Component {
    protected _label: UILabel | null = null;
    /** Seconds for each character. */
    protected _interval = 0.05;
    /** Where the next character comes. */
    protected _placeholder = '_';
    /** Seconds between the last character and the end. */
    protected _delayEnd = 0.2;
    private _text: readonly string[] = [];
    private _passed = 0;
    private _onCompleted: (() => void) | null = null;

    get IsTyping() {
        return this._onCompleted !== null;
    }

    /** Shows a whole line at once. */
    SetContent(text: string, color: string, size: number) {
        this.Done(false);
        const label = this._label;
        if (!label) return;
        label.Color = color;
        label.Size = size;
        label.Text = text;
        this.Fit(label);
    }

    /** Types a line. One that is still being typed ends first. */
    Do(text: string, color: string, size: number, onCompleted: () => void) {
        this.Done();
        this.SetContent(text, color, size);
        this._text = [...text];
        this._passed = 0;
        this._onCompleted = onCompleted;
        this.Write(0);
    }

    /** Shows the rest, and tells whoever waits for the end unless `call` is false. */
    Done(call = true) {
        const onCompleted = this._onCompleted;
        if (!onCompleted) return;
        this._onCompleted = null;
        this.Write(this._text.length);
        if (call) onCompleted();
    }

    override Update(seconds: number) {
        if (!this.IsTyping) return;
        this._passed += seconds;
        this.Write(Math.floor(this._passed / this._interval + Hair));
        if (this._passed >= this._text.length * this._interval + this._delayEnd) this.Done();
    }

    override OnDisable() {
        this.Done(false);
    }

    private Write(count: number) {
        if (!this._label) return;
        const typed = this._text.slice(0, count).join('');
        this._label.Text = count < this._text.length ? typed + this._placeholder : typed;
    }

    /** As high as the line needs, which begins in the upper left corner. */
    private Fit({ Node: text }: UILabel) {
        const { y, height } = text.BoxInParent;
        this.Node.Height = height;
        const top = this.Node.Box.y + this.Node.Box.height;
        text.Y += top - (y + height);
    }
}
