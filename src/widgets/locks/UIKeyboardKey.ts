import { Component } from '../../engine/Component';
import { host, stage } from '../../engine/Engine';
import { Nudge } from '../../engine/Guise';
import { UIButton } from '../buttons/UIButton';
import { KGUIEvent } from '../KGUIEvent';

/** Those that bear no character, by the name that a keyboard gives them. */
const named: Readonly<Record<string, number>> = { Backspace: 8, Enter: 13 };

/** A key of a `UIKeyboard`. Where there is a real keyboard, that presses it too. */
export class UIKeyboardKey extends Component {
    /** As browsers number keys: letters from 65, figures from 48, 8 deletes, 13 submits. */
    protected _key = 0;
    /** The button that is pressed; absent, the one on its own node. */
    protected _target: UIButton | null = null;
    readonly Events = new KGUIEvent<[key: number]>();

    override OnEnable() {
        this.Button?.Node.On(UIButton.EventClick, this.OnClick, this);
        host.system.events.On('key', this.OnTyped, this);
    }

    override OnDisable() {
        this.Button?.Node.Off(UIButton.EventClick, this.OnClick, this);
        host.system.events.OffOwner(this);
    }

    private get Button() {
        return this._target ?? this.Node.GetComponent(UIButton);
    }

    /** Only where a finger could press it as well: not behind a dialog, and not behind the phone. */
    private OnTyped(name: string) {
        const button = this.Button;
        const code = /^[0-9a-z]$/i.test(name) ? name.toUpperCase().charCodeAt(0) : named[name];
        if (code !== this._key || !button?.Interactable) return;
        const { x, y } = button.Node.ToWorld({ x: 0, y: 0 });
        if (!stage.Pointer.At(x, y)?.listener.IsInside(button.Node)) return;
        Nudge(button.Node, { Scale: 0.9 });
        button.Click();
    }

    private OnClick() {
        this.Events.dispatch(this._key);
    }
}
