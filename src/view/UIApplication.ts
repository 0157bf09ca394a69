import { Async } from '../core/async/Async';
import { AsyncGroup } from '../core/async/AsyncGroup';
import type { Context } from '../core/Context';
import { CallHooks } from '../core/Hooks';
import { InstanceOf } from '../engine/assets/Build';
import { Component } from '../engine/Component';
import type { DisplayNode } from '../engine/DisplayNode';
import { AwaitPictures } from '../res/AwaitPictures';
import type { AppHooks, ApplicationCtrl, AppParts } from './ApplicationCtrl';
import { ShowWhole } from './ComeAndGo';

export interface AppInfo {
    /** Where the app's drawing lies. */
    readonly path: string;
    readonly ctrlType: new (app: AppParts) => ApplicationCtrl & AppHooks;
}

/** An app that has been opened at least once. */
interface LoadedApp {
    readonly Ctrl: ApplicationCtrl & AppHooks;
    readonly Node: DisplayNode;
    IsShown: boolean;
    IsClosing: boolean;
}

/**
 * A frame in which one of several apps is shown: the phone, a computer. An app loads when it is first opened and
 * then stays as long as the frame.
 */
export class UIApplication extends Component {
    /** Where the apps stand. */
    protected _content: DisplayNode | null = null;
    /** Called after an app was closed. */
    OnClose?: (index: number) => void;

    private _infos: Readonly<Record<number, AppInfo>> = {};
    private _context?: Context;
    private readonly _apps = new Map<number, LoadedApp>();
    private _current = -1;
    private _isLoading = false;

    /** True also while one loads. */
    get HasAppOpened() {
        return this._isLoading || this._current >= 0;
    }

    /** Once for each frame; later lists are ignored. */
    Setup(apps: Readonly<Record<number, AppInfo>>, context: Context) {
        if (this._context) return;
        this._infos = apps;
        this._context = context;
    }

    /**
     * Puts an app in the place of the present one. With `show` false it appears when the frame does.
     * Refused while another app is loading: there is nothing to wait for then.
     */
    OpenApp(index: number, show = true): Async | undefined {
        const info = this._infos[index];
        if (!info || !this._context || this._isLoading) return undefined;
        const opened = new Async();
        const app = this._apps.get(index);
        const load = app ? AwaitPictures(app.Node) : this.Load(index, info, this._context);
        const select = () => {
            this._isLoading = false;
            // Whoever has put the frame away meanwhile finds it as they left it.
            if (this._apps.has(index) && (!show || this.IsRunning)) this.Select(index, show);
            opened.Error = load?.Error;
            opened.Completed();
        };
        if (!load) {
            select();
            return opened;
        }
        this._isLoading = true;
        this._context.UI.BlockWhile(load);
        load.On(select);
        return opened;
    }

    private Load(index: number, info: AppInfo, context: Context): Async {
        const load = new AsyncGroup();
        const drawing = context.Res.LoadPrefabAsync(info.path).Then((node) => {
            load.AddAsync(context.Res.AwaitAsked(() => this.Init(index, info, context, node)));
        });
        load.AddAsync(drawing);
        load.End();
        return load;
    }

    CloseApp(index: number) {
        const app = this._apps.get(index);
        if (!app) return;
        this._current = -1;
        this.Hide(index, app);
    }

    /** Shows the selected app, if it is not shown yet. */
    ShowApp() {
        const app = this._apps.get(this._current);
        if (app && !app.IsShown) this.Show(app);
    }

    HideApp() {
        const index = this._current;
        const app = this._apps.get(index);
        this._current = -1;
        if (app?.IsShown) this.Hide(index, app);
    }

    override OnEnable() {
        this.ShowApp();
    }

    override OnDisable() {
        this.HideApp();
    }

    private Init(index: number, info: AppInfo, context: Context, node: DisplayNode) {
        node.Active = false;
        node.Parent = this._content ?? this.Node;
        const model = InstanceOf(node)?.Fields ?? {};
        const ctrl = new info.ctrlType({ Context: context, Index: index, Host: this, Model: model });
        this._apps.set(index, { Ctrl: ctrl, Node: node, IsShown: false, IsClosing: false });
        CallHooks([ctrl], 'OnInit');
    }

    private Select(index: number, show: boolean) {
        this.CloseApp(this._current);
        this._current = index;
        if (show) this.ShowApp();
    }

    private Show(app: LoadedApp) {
        app.IsShown = true;
        app.Node.Active = true;
        const pictures = app.Ctrl.Context.Res.AwaitAsked(() => CallHooks([app.Ctrl], 'OnShow'));
        ShowWhole(app.Node, pictures);
    }

    private Hide(index: number, app: LoadedApp) {
        if (app.IsClosing) return;
        app.IsClosing = true;
        app.IsShown = false;
        app.Node.Active = false;
        CallHooks([app.Ctrl], 'OnHide');
        app.Ctrl.EndSubscriptions();
        CallHooks<'OnClose', [number]>([this], 'OnClose', index);
        app.IsClosing = false;
    }
}
