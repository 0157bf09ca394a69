import { Component } from '../../engine/Component';
import type { DisplayNode } from '../../engine/DisplayNode';

/** Pages, each with the parts that are seen while it is open. */
export class UIBookGroup extends Component {
    protected _items: DisplayNode[][] = [];

    get Length() {
        return this._items.length;
    }

    Show(index: number) {
        for (const node of this._items.flat()) node.Active = false;
        for (const node of this._items[index] ?? []) node.Active = true;
    }
}
