import type { Async } from '../core/async/Async';
import { AsyncGroup } from '../core/async/AsyncGroup';
import type { Context } from '../core/Context';
import { Log } from '../core/Log';
import { ResMgr } from '../res/ResMgr';
import type { UIKey } from './UIKey';
import { UIMgr } from './UIMgr';

/**
 * The screens of one context: `Context.UI`. A closed screen is kept and shown again with the same controllers;
 * all are gone with the context.
 *
 *     this.Context.UI.OpenAsync(UIKeys.MapView, intent);
 */
export class UIProxy {
    private readonly _guids = new Map<UIKey, number>();
    private readonly _loading = new Map<UIKey, AsyncGroup>();
    /** Closed while they were still loading. */
    private readonly _closing = new Set<UIKey>();
    /** For what input is blocked. */
    private readonly _blocking = new Set<Async>();
    private _isDisposed = false;

    constructor(private readonly _context: Context) {}

    get BlockInput() {
        return UIMgr.Instance.BlockInput;
    }

    /** Blocks input until something has finished, or this context is gone. */
    BlockWhile(operation: Async) {
        this._blocking.add(operation);
        this.BlockInput.Block();
        operation.On(() => this.Unblock(operation));
    }

    /**
     * Finishes when the screen is shown, or with an `Error`. `data` goes to the controllers; without a `layer`
     * the drawing chooses. Nothing happens to a screen that is open already.
     */
    OpenAsync(key: UIKey, data?: unknown, layer?: string): AsyncGroup | undefined {
        if (key.Home && key.Home !== this) return key.Home.OpenAsync(key, data, layer);
        if (this.IsOpened(key)) {
            Log.Warning(`UIMgr::Open ${key.key} has already opened.`);
            return undefined;
        }
        this._closing.delete(key);
        return this._loading.get(key) ?? this.Open(key, data, layer);
    }

    /** Hides the screen and keeps it. One that is still loading is closed as soon as it is shown. */
    Close(key: UIKey) {
        const loading = this._loading.get(key);
        if (key.Home && key.Home !== this) {
            key.Home.Close(key);
        } else if (loading) {
            Log.Warning(`尝试关闭正在加载中的UI: ${key.name}`);
            if (this._closing.has(key)) return;
            this._closing.add(key);
            loading.On(() => {
                if (this._closing.delete(key)) this.Close(key);
            });
        } else {
            const info = this.Opened(key);
            if (info) UIMgr.Instance.Close(info.Guid);
        }
    }

    /** False while the screen is still on its way, `OnShow` included. */
    IsOpened(key: UIKey) {
        return this.Opened(key) !== undefined;
    }

    IsAnyOpened(key: UIKey) {
        return UIMgr.Instance.IsAnyOpened(key);
    }

    CloseAll(key: UIKey) {
        UIMgr.Instance.CloseAll(key);
    }

    GetOpenedNode(key: UIKey) {
        return this.Opened(key)?.View.Node;
    }

    ForceChangedLayer(key: UIKey, layer: string) {
        const info = this.Opened(key);
        if (info) UIMgr.Instance.ForceChangedLayer(info, layer);
        else Log.Warning(`UIMgr::ForceChangedLayer ${key.key} unOpened.`);
    }

    GetLayerNode(name: string) {
        return UIMgr.Instance.Root.GetLayerByName(name);
    }

    /** Has the screen at hand for the rest of the run. */
    PreloadAsync(key: UIKey) {
        const group = new AsyncGroup();
        group.AddAsync(ResMgr.Instance.Preload(key.key));
        // What the context holds itself appears within the call that opens it, not some frames later.
        group.AddAsync(this._context.Res.Preload(key.key));
        group.AddAsync(UIMgr.Instance.LoadCode(key));
        group.End();
        return group;
    }

    /** Paints a closed screen that may be the next, also when its pictures had to make room for others. */
    DrawAhead(key: UIKey) {
        if (!this.IsOpened(key)) this._context.Res.Preload(key.key);
    }

    Dispose() {
        this._isDisposed = true;
        const guids = [...this._guids.values()];
        this._guids.clear();
        for (const guid of guids) UIMgr.Instance.Deleted(guid);
        for (const operation of this._blocking) this.Unblock(operation);
    }

    private Unblock(operation: Async) {
        if (this._blocking.delete(operation)) this.BlockInput.Unblock();
    }

    private Opened(key: UIKey) {
        const { _loading, _guids } = key.Home ?? this;
        const guid = _loading.has(key) ? undefined : _guids.get(key);
        return guid !== undefined && UIMgr.Instance.IsOpened(guid) ? UIMgr.Instance.Get(guid) : undefined;
    }

    private Open(key: UIKey, data: unknown, layer?: string) {
        const opening = new AsyncGroup();
        if (this._isDisposed) {
            opening.Error = new Error(`${key.name} was asked for by a context that is gone`);
            opening.End();
            return opening;
        }
        // Listed before it is asked for: a kept screen may be shown within the call.
        this._loading.set(key, opening);
        const shown = this.Show(key, data, layer);
        shown?.On(() => {
            this._loading.delete(key);
            const guid = this._guids.get(key);
            if (guid && !UIMgr.Instance.Get(guid)) this._guids.delete(key);
        });
        opening.AddAsync(shown);
        opening.End();
        return opening;
    }

    private Show(key: UIKey, data: unknown, layer?: string) {
        const kept = this._guids.get(key);
        if (kept) return UIMgr.Instance.Open(kept, data, layer);
        const { guid, shown } = UIMgr.Instance.New(key, this._context, data, layer);
        this._guids.set(key, guid);
        return shown;
    }
}
