import { Component } from '../../engine/Component';

/** Parts that belong together, in the order that the drawing gives them: a row of cups, of darts, of buttons. */
export class UIGroupSerialize<Part extends Component = Component> extends Component {
    protected _components: Part[] = [];

    get Group(): readonly Part[] {
        return this._components;
    }

    get Length() {
        return this._components.length;
    }
}
