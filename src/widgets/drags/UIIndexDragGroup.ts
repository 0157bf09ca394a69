import type { Component } from '../../engine/Component';
import type { DisplayNode, Point } from '../../engine/DisplayNode';
import type { UIDragItem } from './UIDragItem';

/** Hears which of several things is dragged, and where it is in world space. */
type Listener<Owner> = (this: Owner, index: number, place: Point) => void;

/** One `UIDragItem` of several, which tells its place among them when it is dragged. */
export class UIIndexDragItem {
    constructor(
        private readonly _node: DisplayNode,
        private readonly _index: number,
    ) {}

    AddDragStartListener<Owner>(listener: Listener<Owner>, owner?: Owner) {
        this.Add('DragStart', listener, owner);
    }

    AddDragMoveListener<Owner>(listener: Listener<Owner>, owner?: Owner) {
        this.Add('DragMove', listener, owner);
    }

    AddDragEndListener<Owner>(listener: Listener<Owner>, owner?: Owner) {
        this.Add('DragEnd', listener, owner);
    }

    RemoveListener() {
        this._node.OffOwner(this);
    }

    private Add<Owner>(event: keyof typeof UIDragItem.EventType, listener: Listener<Owner>, owner?: Owner) {
        this._node.On(event, (place) => listener.call(owner as Owner, this._index, place as Point), this);
    }
}

/**
 * One listener for several things that can be dragged.
 *
 *     this._things = new UIIndexDragGroup(this._items);
 *     this._things.AddDragEndListener(this.Drop, this);
 */
export class UIIndexDragGroup {
    private readonly _items: readonly UIIndexDragItem[];

    constructor(items: readonly Component[]) {
        this._items = items.map((item, index) => new UIIndexDragItem(item.Node, index));
    }

    AddDragStartListener<Owner>(listener: Listener<Owner>, owner?: Owner) {
        for (const item of this._items) item.AddDragStartListener(listener, owner);
    }

    AddDragMoveListener<Owner>(listener: Listener<Owner>, owner?: Owner) {
        for (const item of this._items) item.AddDragMoveListener(listener, owner);
    }

    AddDragEndListener<Owner>(listener: Listener<Owner>, owner?: Owner) {
        for (const item of this._items) item.AddDragEndListener(listener, owner);
    }

    RemoveAllListener() {
        for (const item of this._items) item.RemoveListener();
    }
}
