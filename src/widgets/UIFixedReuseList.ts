import { Log } from '../core/Log';
import { CloneBranch } from '../engine/assets/Build';
import { Component } from '../engine/Component';
import type { DisplayNode, Point } from '../engine/DisplayNode';
import { KGUIEvent } from './KGUIEvent';
import { UIFixedReuseListItem } from './UIFixedReuseListItem';
import { UIScrollHelper } from './UIScrollHelper';
import type { UIVirtualLayout } from './UIVirtualLayout';

/** What a list works with; all of it comes from the drawing. */
interface Parts {
    readonly viewport: DisplayNode;
    readonly content: DisplayNode;
    readonly item: DisplayNode;
    readonly layout: UIVirtualLayout;
    readonly scroll: UIScrollHelper;
}

/**
 * A long list of equal items, with nodes only for those that can be seen. A scroll view moves the sheet.
 *
 *     this.ViewModel.Rows.OnRedraw.on((index, node) => node.GetComponent(Row)?.Setup(rows[index]), this);
 *     this.ViewModel.Rows.Count = rows.length;
 */
export class UIFixedReuseList extends Component {
    /** The window, and the sheet behind it on which the items stand. */
    protected _viewport: DisplayNode | null = null;
    protected _content: DisplayNode | null = null;
    /** The item that was drawn is a pattern: only its copies are shown. */
    protected _item: UIFixedReuseListItem | null = null;
    protected _layout: UIVirtualLayout | null = null;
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
        const { _viewport: viewport, _content: content, _item: pattern, _layout: layout } = this;
        if (!viewport || !content || !pattern || !layout) {
            Log.Error(`the list ${this.Node.Name} needs a viewport, a content, an item and a layout`);
            return;
        }
        pattern.Node.Active = false;
        this._parts = { viewport, content, item: pattern.Node, layout, scroll: new UIScrollHelper(viewport, content) };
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
