import type { Context } from '../core/Context';
import { PartsCtrl } from './PartsCtrl';
import type { UIApplication } from './UIApplication';

/** What an app's controller is made with. */
export interface AppParts {
    readonly Context: Context;
    readonly Index: number;
    readonly Host: UIApplication;
    readonly Model: object;
}

/** The moments in an app's life. */
export interface AppHooks {
    /** Once, when its drawing has loaded. */
    OnInit?(): void;
    OnShow?(): void;
    OnHide?(): void;
}

/** What one app of a phone or a computer does; see `UIApplication`. Its hooks stand in `AppHooks`. */
export abstract class ApplicationCtrl<Model extends object = object> extends PartsCtrl<Model> {
    constructor(private readonly _app: AppParts) {
        super(_app.Model as Model);
    }

    get Context() {
        return this._app.Context;
    }

    /** Its place in the host's list. */
    get Index() {
        return this._app.Index;
    }

    Close() {
        this._app.Host.CloseApp(this.Index);
    }
}
