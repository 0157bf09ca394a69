import { Log } from '../../core/Log';
import { CloneBranch } from '../../engine/assets/Build';
import { Component } from '../../engine/Component';
import type { DisplayNode, Point } from '../../engine/DisplayNode';
import { KGUIEvent } from '../KGUIEvent';
import { UIFixedReuseListItem } from './UIFixedReuseListItem';
import { UIScrollHelper } from './UIScrollHelper';
import { UIVirtualLayout } from './UIVirtualLayout';

/** What a list works with; all of it comes from the drawing. */
interface Parts {
    readonly viewport: DisplayNode;
    readonly content: DisplayNode;
    readonly item: DisplayNode;
    readonly layout: UIVirtualLayout;
    readonly scroll: UIScrollHelper;
}

/**
 * A long list of equal items, with nodes only for those that can be seen. One item is drawn, on the sheet that a
 * scroll view moves; the sheet's parent is the window, and a `UIVirtualLayout` stands beside the list.
 *
 *     this.OnSignal(this.ViewModel.Rows.OnRedraw, (index, node) => node.GetComponent(Row)?.Setup(rows[index]));
 *     this.ViewModel.Rows.Count = rows.length;
 */
export class UIFixedReuseList extends Component {
    /** A pattern: only its copies are shown. */
    protected _item: UIFixedReuseListItem | null = null;
    /** A node has to show another item now. */
    readonly OnRedraw = new KGUIEvent<[index: number, node: DisplayNode]>();
    /** An item got a node, or lost it. */
    readonly OnChanged = new KGUIEvent<[index: number, visible: boolean]>();

    private _parts: Parts | null = null;
    private _count = 0;
    private readonly _live = new Map<number, UIFixedReuseListItem>();
    private readonly _pool: UIFixedReuseListItem[] = [];

    get Count() {
        return this._count;
    }

    /** Draws all items anew, also when there are as many as before. */
    set Count(count: number) {
        this._count = Math.max(0, count);
        this.Measure();
        this.ShowRange(0, 0);
        this.Draw();
    }

    /** More items at the end; those that are seen stay as they are. */
    Add(count = 1) {
        this._count += count;
        this.Measure();
        this.Draw();
    }

    /** Only items that can be seen are there. */
    GetItem(index: number): UIFixedReuseListItem | null {
        const item = this._live.get(index);
        if (!item) Log.Warning('Item不在视口内');
        return item ?? null;
    }

    GetItemPosition(index: number): Point {
        return this._parts?.layout.GetPosition(index, this._parts.item) ?? { x: 0, y: 0 };
    }

    override Ready() {
        const item = this._item?.Node;
        const content = item?.Parent;
        const viewport = content?.Parent;
        const layout = this.Node.GetComponent(UIVirtualLayout);
        if (!item || !content || !viewport || !layout) {
            Log.Error(`the list ${this.Node.Name} needs an item on a sheet behind a window, and a layout`);
            return;
        }
        item.Active = false;
        this._parts = { viewport, content, item, layout, scroll: new UIScrollHelper(viewport, content) };
        this.Measure();
    }

    /** After all that may have moved the sheet in this frame, so that no gap is ever drawn. */
    override LateUpdate() {
        if (this._parts?.scroll.IsUpdate()) this.Draw();
    }

    private Measure() {
        if (this._parts) this._parts.layout.DoContainer(this._count, this._parts.content, this._parts.item);
    }

    private Draw() {
        if (!this._parts) return;
        const { item, viewport, layout, scroll } = this._parts;
        const range = layout.DoLayout(viewport.Box, scroll.GetBound(), item);
        this.ShowRange(Math.max(0, range.Begin), Math.min(this._count, range.End));
    }

    private ShowRange(begin: number, end: number) {
        for (const [index, item] of this._live) if (index < begin || index >= end) this.Recycle(index, item);
        for (let index = begin; index < end; index++) if (!this._live.has(index)) this.Show(index);
    }

    private Recycle(index: number, item: UIFixedReuseListItem) {
        item.Node.Active = false;
        this._pool.push(item);
        this._live.delete(index);
        this.OnChanged.dispatch(index, false);
    }

    private Show(index: number) {
        const item = this._pool.pop() ?? this.Copy();
        if (!item) return;
        const { x, y } = this.GetItemPosition(index);
        item.Index = index;
        item.Node.MoveTo(x, y);
        item.Node.SiblingIndex = index;
        item.Node.Active = true;
        this._live.set(index, item);
        this.OnChanged.dispatch(index, true);
        this.OnRedraw.dispatch(index, item.Node);
    }

    private Copy() {
        if (!this._parts) return null;
        const node = CloneBranch(this._parts.item);
        node.Parent = this._parts.content;
        return node.GetComponent(UIFixedReuseListItem);
    }
}
