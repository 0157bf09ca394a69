import { Component } from '../../engine/Component';
import { Typing } from './Typing';
import type { UIRichText } from './UIRichText';

/** Types into whichever rich text it is given. */
export class UIRichTextWritter extends Component {
    private _label: UIRichText | null = null;
    private _typing: Typing | null = null;
    private _onCompleted: (() => void) | null = null;

    /** Takes the place of a message that is still being typed, whose end nobody hears of. */
    play<Owner>(
        label: UIRichText,
        message: string,
        onCompleted?: (this: Owner) => void,
        owner?: Owner,
        interval = 0.08,
    ) {
        this.finishNow();
        label.SetContent(message);
        this._label = label;
        this._typing = new Typing(label, interval);
        this._onCompleted = () => onCompleted?.call(owner as Owner);
    }

    /** Shows the rest at once, and calls nobody. */
    finishNow() {
        this._typing?.End();
        this._typing = null;
        this._onCompleted = null;
    }

    clear() {
        this.finishNow();
        this._label?.SetContent('');
    }

    isFinish() {
        return this._typing === null;
    }

    override Update(seconds: number) {
        if (!this._typing || this._typing.Advance(seconds) > 0) return;
        const onCompleted = this._onCompleted;
        this.finishNow();
        onCompleted?.();
    }
}
