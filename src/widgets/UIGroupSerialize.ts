import { Component, type ComponentType } from '../engine/Component';

/** Parts that belong together, in the order that the drawing gives them: a row of cups, of darts, of buttons. */
export class UIGroupSerialize extends Component {
    protected _components: Component[] = [];

    get Group(): readonly Component[] {
        return this._components;
    }

    /** The same, as the components that the caller works with. */
    Of<T extends Component>(type: ComponentType<T>): T[] {
        return this._components.flatMap((one) => one.Node.GetComponent(type) ?? []);
    }

    get Length() {
        return this._components.length;
    }
}
