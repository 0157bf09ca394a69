import { Component } from '../engine/Component';

/** Parts that belong together, in the order that the drawing gives them: a row of cups, of darts, of buttons. */
export class UIGroupSerialize extends Component {
    protected _components: Component[] = [];

    get Group(): readonly Component[] {
        return this._components;
    }

    get Length() {
        return this._components.length;
    }
}
