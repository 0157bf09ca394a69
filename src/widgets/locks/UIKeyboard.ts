import { Component } from '../../engine/Component';
import { KGUIEvent } from '../KGUIEvent';
import { UIKeyboardKey } from './UIKeyboardKey';

export enum EKeyboardType {
    Deleted = 0,
    Input = 1,
    Submit = 2,
    UnKnow = 3,
}

const Backspace = 8;
const Enter = 13;
const Delete = 46;

/**
 * A keypad: all keys below its node. It keeps no text; whoever listens does, and knows how long it may be.
 *
 *     this.OnSignal(this.ViewModel.Keyboard.KeyEvent, this.OnKey);
 */
export class UIKeyboard extends Component {
    /** Letters come as capitals. */
    protected _upper = false;
    /** `text` is one character, and there for `Input` only. */
    readonly KeyEvent = new KGUIEvent<[kind: EKeyboardType, text?: string]>();
    private _keys: readonly UIKeyboardKey[] = [];

    override OnLoad() {
        this._keys = this.Node.GetComponentsInChildren(UIKeyboardKey);
        for (const key of this._keys) key.Events.on(this.OnKey, this);
    }

    override OnDestroy() {
        for (const key of this._keys) key.Events.off(this.OnKey);
    }

    private OnKey(key: number) {
        if (key === Backspace || key === Delete) return this.KeyEvent.dispatch(EKeyboardType.Deleted);
        if (key === Enter) return this.KeyEvent.dispatch(EKeyboardType.Submit);
        const text = characterOf(key);
        if (text) this.KeyEvent.dispatch(EKeyboardType.Input, this._upper ? text : text.toLowerCase());
    }
}

/** Letters, and figures of both kinds: above the letters and beside them. */
function characterOf(key: number) {
    if ((key >= 65 && key <= 90) || (key >= 48 && key <= 57)) return String.fromCharCode(key);
    return key >= 96 && key <= 105 ? `${key - 96}` : '';
}
