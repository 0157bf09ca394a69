import { Component } from '../../engine/Component';
import { UIToggle } from '../buttons/UIToggle';
import { KGUIEvent } from '../KGUIEvent';

/** Toggles that remember in which order they were switched on. It forgets when all are off, or when it is hidden. */
export class UIToggleOrderLock extends Component {
    /** Their places in this list, from 0, are the figures of the result. */
    protected _toggles: readonly UIToggle[] = [];
    readonly OnChanged = new KGUIEvent<[result: string]>();
    private _count = 0;
    private _result = '';

    get Result() {
        return this._result;
    }

    /** Switches all of them off, and forgets their order. A hidden lock goes on hearing nothing. */
    Reset() {
        this.OnDisable();
        if (this.IsRunning) this.OnEnable();
    }

    override OnEnable() {
        for (const [place, toggle] of this._toggles.entries()) {
            toggle.Node.On(UIToggle.EventToggle, () => this.OnToggle(place, toggle.IsChecked), this);
        }
    }

    override OnDisable() {
        for (const toggle of this._toggles) {
            toggle.Node.OffOwner(this);
            toggle.IsChecked = false;
        }
        this._count = 0;
        this._result = '';
    }

    private OnToggle(place: number, isOn: boolean) {
        this._count += isOn ? 1 : -1;
        if (isOn) this._result += place;
        else if (this._count === 0) this._result = '';
        this.OnChanged.dispatch(this._result);
    }
}
