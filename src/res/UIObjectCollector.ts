import { InstanceOf } from '../engine/assets/Build';
import { Component } from '../engine/Component';

/** Hands out the named parts of a drawing that has no screen of its own: an app's page, an item of a list. */
export class UIObjectCollector extends Component {
    /** The part's first component, or its node where it has none. */
    Get(key: string) {
        const parts = InstanceOf(this.Node)?.Fields ?? {};
        return Object.hasOwn(parts, key) ? parts[key] : undefined;
    }
}
