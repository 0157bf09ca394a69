import { Component } from '../../engine/Component';
import type { DisplayNode } from '../../engine/DisplayNode';
import { UIButton } from './UIButton';
import type { UIPolygonButton } from './UIPolygonButton';

/**
 * Something that is on or off, with a part for each. A press on its button turns it over.
 * Until the first change both parts show as drawn.
 */
export class UISwitch extends Component {
    static readonly EventType = { StateChanged: 'stateChanged' } as const;

    protected _switch: UIButton | null = null;
    protected _polygonSwitch: UIPolygonButton | null = null;
    protected _on: DisplayNode | null = null;
    protected _off: DisplayNode | null = null;
    protected _state = false;

    get State() {
        return this._state;
    }

    set State(state: boolean) {
        if (state === this._state) return;
        this._state = state;
        if (this._on) this._on.Active = state;
        if (this._off) this._off.Active = !state;
        this.Node.Emit(UISwitch.EventType.StateChanged, state);
    }

    override OnEnable() {
        this._switch?.Node.On(UIButton.EventClick, this.TurnOver, this);
        this._polygonSwitch?.OnNodeClicked.on(this.TurnOver, this);
    }

    override OnDisable() {
        this._switch?.Node.Off(UIButton.EventClick, this.TurnOver, this);
        this._polygonSwitch?.OnNodeClicked.off(this.TurnOver);
    }

    private TurnOver() {
        this.State = !this._state;
    }
}
