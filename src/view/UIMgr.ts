import { Async } from '../core/async/Async';
import { AsyncGroup } from '../core/async/AsyncGroup';
import type { Context } from '../core/Context';
import { FrameworkEventDefine } from '../core/events/FrameworkEventDefine';
import { FrameworkEventSingle } from '../core/events/FrameworkEventSingle';
import { Singleton } from '../core/Singleton';
import { AwaitPictures } from '../res/AwaitPictures';
import { BlockInputMgr } from './BlockInputMgr';
import { ShowWhole, Shrink } from './ComeAndGo';
import { LoadCode } from './LoadCode';
import { LoadView } from './LoadView';
import type { UIKey } from './UIKey';
import { UIRoot } from './UIRoot';
import type { UIView } from './UIView';

/** A screen that exists, shown or kept for the next time. */
export interface UIViewInfo {
    readonly Key: UIKey;
    readonly Guid: number;
    readonly View: UIView;
    /** Screens stand on their layer in the order in which they were asked for. */
    Order: number;
}

/**
 * Keeps every screen of every context, by numbers. Who wants a screen asks its own context: `Context.UI.OpenAsync`.
 * While one is on its way, input is blocked.
 */
export class UIMgr extends Singleton {
    static get Instance() {
        return Singleton.Of(UIMgr);
    }

    readonly Root = new UIRoot();
    readonly BlockInput = new BlockInputMgr();
    /** Loads the code of a bundle's screens, where it is not there from the start. */
    LoadBundleCode: (bundle: string) => Promise<unknown> | undefined = () => undefined;

    private readonly _views = new Map<number, UIViewInfo>();
    private readonly _opened = new Set<number>();
    /** What finishes when the screen is shown, or will not be. */
    private readonly _loading = new Map<number, Async>();
    /** What finishes when the screen is hidden. */
    private readonly _hiding = new Map<number, Async>();
    private _order = 1;
    private _guid = 1;

    /** Loads a new screen and shows it. */
    New(key: UIKey, context: Context, data?: unknown, layer?: string) {
        const guid = this._guid++;
        const order = this._order++;
        const shown = this.Begin(guid);
        LoadView(key, guid, context, this.LoadCode(key)).On((load) => {
            const view = load.GetResult();
            const isAwaited = this._loading.get(guid) === shown;
            if (view && isAwaited) {
                const info = { Key: key, Guid: guid, View: view, Order: order };
                this._views.set(guid, info);
                this.Prepare(info, shown, data, layer);
            } else if (view) {
                this.Destroy(view);
            } else if (isAwaited) {
                this.Release(guid);
                Finish(shown, load.Error);
            }
        });
        return { guid, shown };
    }

    /** Shows a kept screen again, in front of its layer. */
    Open(guid: number, data?: unknown, layer?: string) {
        const info = this._views.get(guid);
        if (!info || this._opened.has(guid) || this._loading.has(guid)) return undefined;
        info.Order = this._order++;
        const shown = this.Begin(guid);
        const prepare = () => {
            if (this._loading.get(guid) === shown) this.Prepare(info, shown, data, layer);
        };
        // While it hides, a screen may be wanted again: the end of a fade lets somebody begin the next.
        const hiding = this._hiding.get(guid);
        if (hiding) hiding.On(prepare);
        else prepare();
        return shown;
    }

    /** Hides a screen and keeps it. One that is still on its way will not be shown. */
    Close(guid: number) {
        const shown = this.Release(guid);
        const wasOpen = this._opened.delete(guid);
        if (!shown && !wasOpen) return;
        const hiding = new Async();
        if (wasOpen) {
            this._hiding.set(guid, hiding);
            const view = this._views.get(guid)?.View;
            view?.Hide();
            if (view) Shrink(view.Node);
            this._hiding.delete(guid);
        }
        FrameworkEventSingle.Instance.Dispatch(FrameworkEventDefine.UI_CLOSED, guid);
        hiding.Completed();
        if (shown) Finish(shown, new Error('closed before it was shown'));
    }

    Deleted(guid: number) {
        this.Close(guid);
        const info = this._views.get(guid);
        if (!info) return;
        this._views.delete(guid);
        this.Destroy(info.View);
    }

    /** Nothing to wait for when the screen's code is there already. */
    LoadCode(key: UIKey) {
        return key.factory ? undefined : LoadCode(`${key.Bundle} code`, () => this.LoadBundleCode(key.Bundle));
    }

    Get(guid: number) {
        return this._views.get(guid);
    }

    IsOpened(guid: number) {
        return this._opened.has(guid);
    }

    /** Whether any screen is on its way. */
    get IsLoading() {
        return this._loading.size > 0;
    }

    /** Whether the player sees the screen, whoever has opened it. */
    IsShown(key: UIKey) {
        return [...this._opened].some((guid) => this._views.get(guid)?.Key === key);
    }

    /** Whether the player sees something that is only to be watched. */
    get IsFilmShown() {
        return [...this._opened].some((guid) => this._views.get(guid)?.View.IsFilm);
    }

    /** Whether the screen exists in any context, shown or kept. */
    IsAnyOpened(key: UIKey) {
        return [...this._views.values()].some((info) => info.Key === key);
    }

    /** Closes the screen in every context. */
    CloseAll(key: UIKey) {
        for (const info of [...this._views.values()]) if (info.Key === key) info.View.Context.UI.Close(key);
    }

    /** Puts an open screen in front of another layer. */
    ForceChangedLayer(info: UIViewInfo, layer: string) {
        if (info.View.Layer === layer) return;
        info.Order = this._order++;
        this.Place(info, layer);
    }

    OnUpdate(dt: number) {
        for (const guid of this._opened) this._views.get(guid)?.View.OnUpdate(dt);
    }

    OnLateUpdate(dt: number) {
        for (const guid of this._opened) this._views.get(guid)?.View.OnLateUpdate(dt);
    }

    Dispose() {
        for (const { View } of this._views.values()) View.Dispose();
        this._views.clear();
        this._opened.clear();
        this._loading.clear();
        this._order = 1;
        this._guid = 1;
    }

    private Begin(guid: number) {
        const shown = new Async();
        this._loading.set(guid, shown);
        this.BlockInput.Block();
        return shown;
    }

    /** Lets the controllers prepare, and shows the screen when all is ready. */
    private Prepare(info: UIViewInfo, shown: Async, data: unknown, layer?: string) {
        const { Res } = info.View.Context;
        const ready = new AsyncGroup();
        ready.On(() => {
            if (this._loading.get(info.Guid) !== shown) return;
            this._opened.add(info.Guid);
            this.Place(info, layer);
            const pictures = Res.AwaitAsked(() => info.View.Show(data));
            ShowWhole(info.View.Node, pictures);
            // A controller may have ended its own context.
            if (!this.Release(info.Guid)) return;
            FrameworkEventSingle.Instance.Dispatch(FrameworkEventDefine.UI_OPENED, info.Guid);
            Finish(shown, ready.Error);
        });
        ready.AddAsync(Res.AwaitAsked(() => info.View.OnPreShow(ready, data)));
        ready.AddAsync(AwaitPictures(info.View.Node));
        ready.End();
    }

    /** Ends the wait for a screen: input is free again. */
    private Release(guid: number) {
        const shown = this._loading.get(guid);
        if (this._loading.delete(guid)) this.BlockInput.Unblock();
        return shown;
    }

    private Place(info: UIViewInfo, layer?: string) {
        const { View } = info;
        const place = this.Root.GetLayerByName(layer || View.DefaultLayerName) ?? this.Root.DefaultLayer;
        View.Layer = layer;
        View.Node.Parent = place;
        const opened = [...this._views.values()].filter((one) => this._opened.has(one.Guid));
        const shownThere = opened.filter((one) => one.View.Node.Parent === place).sort((a, b) => a.Order - b.Order);
        for (const one of shownThere) one.View.Node.SiblingIndex = place.Children.length;
    }

    private Destroy(view: UIView) {
        view.Dispose();
        view.Context.Res.Recycle(view.Node, true);
    }
}

function Finish(operation: Async, error?: Error) {
    operation.Error = error;
    operation.Completed();
}
