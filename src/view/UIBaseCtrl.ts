import { PartsCtrl } from './PartsCtrl';
import type { UIView } from './UIView';

/**
 * What a screen does. The hooks that it may have stand in `CtrlHooks`.
 *
 *     export class C1Bedchamber_W1Ctrl extends UIBaseCtrl<C1Bedchamber_W1Model> {
 *         OnShow() {
 *             this.OnClick('DoorBtn', this.OnDoor);
 *             this.Listen(EventDefine.C1_PROGRESS_CHANGED, this.Refresh);
 *             this.Refresh();
 *         }
 *     }
 *
 *     export const C1Bedchamber_W1 = DefineView(UIKeys.C1Bedchamber_W1, C1Bedchamber_W1Ctrl);
 */
export abstract class UIBaseCtrl<Model extends object = object> extends PartsCtrl<Model> {
    /** Whether the screen is shown, from the beginning of `OnShow` to the end of `OnHide`. */
    Enable = false;

    constructor(private readonly _view: UIView) {
        super(_view.Model as Model);
    }

    get Context() {
        return this._view.Context;
    }

    /** What is made here outlives a hiding, and ends with the screen. */
    get Timer() {
        return this._view.Timer;
    }

    get ViewNode() {
        return this._view.Node;
    }

    /** The screen's number in this run. */
    get Guid() {
        return this._view.Guid;
    }
}
