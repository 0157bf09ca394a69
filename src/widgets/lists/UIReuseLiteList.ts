import { Log } from '../../core/Log';
import { Component } from '../../engine/Component';
import type { DisplayNode, Point } from '../../engine/DisplayNode';
import { ScrollView } from '../../engine/ScrollView';
import type { BaseReuseItemCtrl, IReuseViewModel } from './BaseReuseItemCtrl';
import { ReuseSimItem } from './ReuseSimItem';
import { UINested } from './UINested';
import { UINodePool } from './UINodePool';
import { type LayoutObject, UIReuseLayout } from './UIReuseLayout';
import { UIScrollHelper } from './UIScrollHelper';

/** What a list works with; all of it comes from the drawing. */
interface Parts {
    readonly viewport: DisplayNode;
    readonly content: DisplayNode;
    readonly layout: UIReuseLayout;
    readonly scroll: UIScrollHelper;
    readonly pool: UINodePool;
    readonly pattern: LayoutObject;
}

/**
 * A long list whose items may differ in size, with nodes only for those that can be seen. One item is drawn, on a sheet
 * that has a `UIReuseLayout`; the sheet's parent is the window.
 *
 *     this.ViewModel.Rows.CtrlFactory = () => new RowCtrl();
 *     this.ViewModel.Rows.DataGetter = (index) => rows[index];
 *     this.ViewModel.Rows.Count = rows.length;
 */
export class UIReuseLiteList extends Component {
    protected _itemTemplate: DisplayNode | null = null;
    /** Each item has its own controller, made once. */
    CtrlFactory: (() => BaseReuseItemCtrl) | null = null;
    /** Each node has its own parts, which the controllers hand on with it. */
    VMFactory: (() => IReuseViewModel) | null = null;
    DataGetter: (index: number) => unknown = () => undefined;

    private _parts: Parts | null = null;
    private _count = 0;
    /** One for each item that there has ever been. */
    private readonly _items: ReuseSimItem[] = [];
    private readonly _models = new Map<DisplayNode, IReuseViewModel>();
    private _needsRefresh = false;

    get Count() {
        return this._count;
    }

    /** Another number brings the list back to its beginning; all that is seen is drawn anew in any case. */
    set Count(count: number) {
        if (count < 0) {
            Log.Error('reuselitelist set count < 0');
            return;
        }
        this._needsRefresh = true;
        if (count === this._count || !this._parts) return;
        const { layout, pattern, pool } = this._parts;
        for (let index = this._items.length; index < count; index++) this.AddItem(index, pattern);
        for (const item of this._items.slice(count)) {
            const node = item.Dettach();
            if (node) pool.Recycle(node);
        }
        this._count = count;
        layout.LayoutObjects.splice(0, Number.POSITIVE_INFINITY, ...this.Items.map(({ Place }) => Place));
        layout.DoLayout();
        this.Node.GetComponent(ScrollView)?.ScrollToOffset(0, 0);
    }

    /** On the sheet. */
    GetPosByIndex(index: number): Point | undefined {
        const place = this.Items[index]?.Place;
        if (!place) Log.Error(`UIReuseList GetPosByIndex index${index < 0 ? '<0' : '>=Count'}`);
        return place && { x: place.x, y: place.y };
    }

    override Ready() {
        const item = this._itemTemplate;
        const content = item?.Parent;
        const viewport = content?.Parent;
        const layout = content?.GetComponent(UIReuseLayout);
        if (!layout) Log.Error('没有layout');
        if (!item || !content || !viewport || !layout) return;
        item.Active = false;
        const { Width: width, Height: height, AnchorX: anchorX, AnchorY: anchorY, X: x, Y: y } = item;
        const pattern = { width, height, anchorX, anchorY, scaleX: item.ScaleX, scaleY: item.ScaleY, x, y };
        const scroll = new UIScrollHelper(viewport, content);
        this._parts = { viewport, content, layout, scroll, pool: new UINodePool(item), pattern };
    }

    /** After all that may have moved the sheet in this frame, so that no gap is ever drawn. */
    override LateUpdate() {
        if (!this._parts) return;
        const { viewport, content, scroll, pool } = this._parts;
        if (!scroll.IsUpdate() && !this._needsRefresh) return;
        const seen = viewport.BoxIn(content);
        const fresh = new Set<number>();
        for (const [index, item] of this.Items.entries()) {
            const isSeen = item.Meets(seen);
            if (isSeen && !item.Visible) fresh.add(index);
            else if (isSeen && this._needsRefresh) item.Refresh(this.DataGetter(index));
            const node = isSeen ? null : item.Dettach();
            if (node) pool.Recycle(node);
        }
        for (const index of fresh) {
            const node = pool.GetNode();
            this._items[index]?.Attach(node, this.PartsOf(node), this.DataGetter(index));
        }
        this._needsRefresh = false;
    }

    private get Items() {
        return this._items.slice(0, this._count);
    }

    private AddItem(index: number, pattern: LayoutObject) {
        const ctrl = this.CtrlFactory?.();
        if (!ctrl) throw new Error(`${this.Node.Name} has nobody for its items`);
        ctrl.Index = index;
        this._items.push(new ReuseSimItem(ctrl, pattern));
    }

    private PartsOf(node: DisplayNode) {
        const known = this._models.get(node);
        if (known || !this.VMFactory) return known ?? null;
        const parts = this.VMFactory();
        parts.OnInit(node.GetComponent(UINested));
        this._models.set(node, parts);
        return parts;
    }
}
