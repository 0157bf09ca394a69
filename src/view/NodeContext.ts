import type { Context } from '../core/Context';
import { ResProxy } from '../res/ResProxy';
import { PageProxy } from './PageProxy';
import { SceneMgr } from './SceneMgr';
import { UIProxy } from './UIProxy';

declare module '../core/Context' {
    interface Context {
        /** Loads; what was loaded here is given back with the context. */
        readonly Res: ResProxy;
        readonly Scene: SceneMgr;
        /** The rooms of the running scene. */
        readonly Page: PageProxy;
        /** Opens screens; they are closed with the context. */
        readonly UI: UIProxy;
    }
}

/** What the application, a scene or a page works with. A page is given its scene's, and shares the scene's pages. */
export class NodeContext implements Context {
    readonly Res = new ResProxy();
    readonly Scene = SceneMgr.Instance;
    readonly Page: PageProxy;
    readonly UI = new UIProxy(this);

    constructor(private readonly _scene?: Context) {
        this.Page = _scene?.Page ?? new PageProxy(this);
    }

    Dispose() {
        this.UI.Dispose();
        if (!this._scene) this.Page.Dispose();
        this.Res.Dispose();
    }
}
