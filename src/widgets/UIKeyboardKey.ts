import { Component } from '../engine/Component';
import { KGUIEvent } from './KGUIEvent';
import { UIButton } from './UIButton';

/** A key of a `UIKeyboard`. */
export class UIKeyboardKey extends Component {
    /** As browsers number keys: letters from 65, figures from 48, 8 deletes, 13 submits. */
    protected _key = 0;
    /** The button that is pressed; absent, the one on its own node. */
    protected _target: UIButton | null = null;
    readonly Events = new KGUIEvent<[key: number]>();

    override OnEnable() {
        this.Button?.Node.On(UIButton.EventClick, this.OnClick, this);
    }

    override OnDisable() {
        this.Button?.Node.Off(UIButton.EventClick, this.OnClick, this);
    }

    private get Button() {
        return this._target ?? this.Node.GetComponent(UIButton);
    }

    private OnClick() {
        this.Events.dispatch(this._key);
    }
}
