import { Component } from '../engine/Component';
import { ClampIndex } from './Choice';
import { KGUIEvent } from './KGUIEvent';
import { UIButton } from './UIButton';

/** One wheel, tile or light of a lock. Each click takes it to its next value, and from the last to the first. */
export abstract class UIClickLockKey extends Component {
    protected _target: UIButton | null = null;
    /** What each step adds to the lock's result. */
    protected _chats: readonly string[] = [];
    /** Raised after each click that counts. */
    readonly Events = new KGUIEvent();
    /** Whether clicks count; the button looks and sounds the same. */
    Interactive = true;
    private _index = 0;

    get Index() {
        return this._index;
    }

    get Result() {
        return this._chats[this._index] ?? '';
    }

    /** Shows a step, or the nearest that there is; nobody is told. */
    Init(index: number) {
        this._index = ClampIndex(index, this._chats.length, false);
        this.ShowStep(this._index);
    }

    override OnEnable() {
        this._target?.Node.On(UIButton.EventClick, this.OnClick, this);
    }

    override OnDisable() {
        this._target?.Node.Off(UIButton.EventClick, this.OnClick, this);
    }

    protected abstract ShowStep(index: number): void;

    private OnClick() {
        if (!this.Interactive) return;
        this.Init((this._index + 1) % this._chats.length);
        this.Events.dispatch();
    }
}
