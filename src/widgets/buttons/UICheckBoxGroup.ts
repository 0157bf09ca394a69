import { Component } from '../../engine/Component';
import { UIToggle } from './UIToggle';

/** All toggles below its node, each on or off by itself. */
export class UICheckBoxGroup extends Component {
    static readonly EventType = { CHECK_CHANGED: 'check-changed' } as const;

    protected _interactable = true;
    private _toggles: readonly UIToggle[] = [];

    get Length() {
        return this.Toggles.length;
    }

    get States() {
        return this.Toggles.map((toggle) => toggle.IsChecked);
    }

    get Interactable() {
        return this._interactable;
    }

    set Interactable(interactable: boolean) {
        this._interactable = interactable;
        for (const toggle of this.Toggles) toggle.Interactable = interactable;
    }

    /** Toggles without a state are switched off. */
    Setup(states: readonly boolean[] = []) {
        for (const [index, toggle] of this.Toggles.entries()) toggle.IsChecked = states[index] ?? false;
    }

    GetState(index: number) {
        return this.Toggles[index]?.IsChecked ?? false;
    }

    SetState(index: number, checked: boolean) {
        const toggle = this.Toggles[index];
        if (toggle) toggle.IsChecked = checked;
    }

    override OnEnable() {
        for (const toggle of this.Toggles) {
            toggle.Node.On(UIToggle.EventToggle, this.OnToggle, this);
            toggle.Interactable = this._interactable;
        }
    }

    override OnDisable() {
        for (const toggle of this.Toggles) toggle.Node.Off(UIToggle.EventToggle, this.OnToggle, this);
    }

    /** Gathered at the first use, and until there are any. */
    private get Toggles() {
        if (!this._toggles.length) this._toggles = this.Node.GetComponentsInChildren(UIToggle);
        return this._toggles;
    }

    private OnToggle(...[changed]: unknown[]) {
        const toggle = changed as UIToggle;
        this.Node.Emit(UICheckBoxGroup.EventType.CHECK_CHANGED, this.Toggles.indexOf(toggle), toggle.IsChecked);
    }
}
