import { Component } from '../../engine/Component';
import type { DisplayNode } from '../../engine/DisplayNode';
import { KGUIEvent } from '../KGUIEvent';
import { UINodePool } from './UINodePool';

/**
 * A short list, with a node for every item: copies of the one that is drawn. Where they stand is for the layout of
 * the node around them.
 *
 *     this.OnSignal(this.ViewModel.Rows.OnRedraw, (index, node) => node.GetComponent(Row)?.Setup(rows[index]));
 *     this.ViewModel.Rows.Count = rows.length;
 */
export class UILiteList extends Component {
    protected _listItem: DisplayNode | null = null;
    /** A node has to show its item now. */
    readonly OnRedraw = new KGUIEvent<[index: number, node: DisplayNode]>();
    readonly OnAddItem = new KGUIEvent<[index: number, node: DisplayNode]>();
    readonly OnRemoveItem = new KGUIEvent<[index: number, node: DisplayNode]>();
    private readonly _nodes: DisplayNode[] = [];
    private _pool?: UINodePool;

    get Count() {
        return this._nodes.length;
    }

    /** Draws all items anew, also when there are as many as before. */
    set Count(count: number) {
        if (count < 0) return;
        this.AddItems(count - this.Count);
        this.RemoveItems(this.Count - count);
        this.RefreshItems();
    }

    /** At the end; nothing is drawn yet. */
    AddItems(count: number) {
        if (!this._listItem) return;
        this._pool ??= new UINodePool(this._listItem);
        for (; count > 0; count--) {
            const node = this._pool.GetNode();
            node.Active = true;
            this.OnAddItem.dispatch(this._nodes.push(node) - 1, node);
        }
    }

    /** At the end, and draws each. */
    OnAddItems(count: number) {
        const first = this.Count;
        this.AddItems(count);
        for (const [index, node] of this._nodes.entries()) if (index >= first) this.OnRedraw.dispatch(index, node);
    }

    /** From the end. */
    RemoveItems(count: number) {
        for (; count > 0; count--) {
            const node = this._nodes.at(-1);
            if (!node) return;
            this.OnRemoveItem.dispatch(this._nodes.length - 1, node);
            this._nodes.pop();
            this._pool?.Recycle(node);
        }
    }

    RefreshItems() {
        for (const [index, node] of this._nodes.entries()) this.OnRedraw.dispatch(index, node);
    }
}
