import { Component } from '../../engine/Component';
import { Typing } from './Typing';
import type { UIRichText } from './UIRichText';

/** Types a rich text, as for the lines of a story. The last two characters come together. */
export class UIRichTextTypewriter extends Component {
    protected _richText: UIRichText | null = null;
    /** Seconds for each character. */
    protected _interval = 0.05;
    private _typing: Typing | null = null;
    private _onCompleted: (() => void) | null = null;

    get IsTyping() {
        return this._typing !== null;
    }

    /** Types a text in place of the one before, which ends as if it had been typed to its end. */
    Do(text: string, onCompleted?: () => void, interval = this._interval) {
        this.Done();
        if (!this._richText) return;
        this._richText.SetContent(text);
        this._typing = new Typing(this._richText, interval);
        this._onCompleted = onCompleted ?? null;
        if (!text) this.Done();
    }

    /** Shows the rest at once, and tells whoever waits for the end unless `call` is false. */
    Done(call = true) {
        const onCompleted = this._onCompleted;
        this._typing?.End();
        this._typing = null;
        this._onCompleted = null;
        if (call) onCompleted?.();
    }

    /** Shows a whole text at once; nobody hears of the end of the one before. */
    SetContent(text: string) {
        this.Done(false);
        this._richText?.SetContent(text);
    }

    override Update(seconds: number) {
        if (this._typing && this._typing.Advance(seconds) <= 1) this.Done();
    }
}
