import { Component } from '../../engine/Component';
import { UIToggle } from './UIToggle';

/** The toggles that are its children, of which one at most is on: a row of tabs. */
export class UIToggleGroup extends Component {
    static readonly EventType = { TOGGLE_CHANGED: 'toggle-changed' } as const;

    private _toggles: readonly UIToggle[] | null = null;

    get Length() {
        return this.Toggles.length;
    }

    /** -1 when none is on. */
    get CurrentIndex() {
        return this.Toggles.findIndex((toggle) => toggle.IsChecked);
    }

    set CurrentIndex(index: number) {
        const toggle = this.Toggles[index];
        if (!toggle) return;
        toggle.IsChecked = true;
        // A group that is hidden does not hear its toggles.
        this.LeaveOnly(toggle);
    }

    override OnEnable() {
        for (const toggle of this.Toggles) {
            toggle.StaysOn = true;
            toggle.Node.On(UIToggle.EventToggle, this.OnToggle, this);
        }
    }

    override OnDisable() {
        for (const toggle of this.Toggles) toggle.Node.Off(UIToggle.EventToggle, this.OnToggle, this);
    }

    private get Toggles() {
        this._toggles ??= this.Node.Children.flatMap((child) => child.GetComponent(UIToggle) ?? []);
        return this._toggles;
    }

    private OnToggle(...[changed]: unknown[]) {
        const toggle = changed as UIToggle;
        if (toggle.IsChecked) this.LeaveOnly(toggle);
        this.Node.Emit(UIToggleGroup.EventType.TOGGLE_CHANGED, this.Toggles.indexOf(toggle), toggle.IsChecked);
    }

    private LeaveOnly(toggle: UIToggle) {
        for (const other of this.Toggles) if (other !== toggle) other.IsChecked = false;
    }
}
