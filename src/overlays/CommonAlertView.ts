import type { CommonAlertViewModel } from '#models';
import { EventDefine } from '../core/events/EventDefine';
import { Log } from '../core/Log';
import { ResDefine } from '../res/ResDefine';
import type { AlertOptions } from '../view/AlertMgr';
import { DefineView } from '../view/DefineView';
import { UIBaseCtrl } from '../view/UIBaseCtrl';
import { UIKeys } from '../view/UIKeys';
import { UIAlert } from './UIAlert';
import { WidgetPool } from './WidgetPool';

/** Shows every dialog that `AlertMgr` announces, the newest in front. */
export class CommonAlertViewCtrl extends UIBaseCtrl<CommonAlertViewModel> {
    private readonly _used = new Map<number, UIAlert>();
    /** Announced, but their dialogs are still on the way. */
    private readonly _awaited = new Map<number, AlertOptions>();
    private readonly _pool = new WidgetPool(
        this.Context.Res,
        ResDefine.Alert,
        this.ViewModel.AnchorCcNode,
        (node) => new UIAlert(node, this.Context.Res, this.OnGone.bind(this)),
    );

    OnShow() {
        this.Listen(EventDefine.ALERT_OPEN, this.OnOpen);
        this.Listen(EventDefine.ALERT_CLOSE, this.OnClose);
    }

    private OnOpen(options: AlertOptions, state?: unknown) {
        const id = options.InstanceID;
        this.Await(id, options);
        this._pool.Take().On((load) => {
            const isWanted = this._awaited.has(id);
            this.Await(id);
            const alert = load.GetResult();
            if (!alert) return;
            if (!isWanted) {
                this._pool.Return(alert);
                return;
            }
            this._used.set(id, alert);
            alert.Show(options, state);
        });
    }

    private OnClose(id: number, state?: unknown) {
        const awaited = this._awaited.get(id);
        const shown = this._used.get(id);
        if (awaited) {
            this.Await(id);
            awaited.HideOption?.Callback?.call(awaited.Caller, state);
        } else if (shown) shown.Hide(state);
        else Log.Error(`不存在的InstanceID:${id}`);
    }

    private OnGone(alert: UIAlert, id: number) {
        this._used.delete(id);
        this._pool.Return(alert);
    }

    /** Nothing else can be touched while a dialog is on its way. */
    private Await(id: number, options?: AlertOptions) {
        if (options) this._awaited.set(id, options);
        else this._awaited.delete(id);
        this.ViewModel.BlockInput.Active = this._awaited.size > 0;
    }
}

export const CommonAlertView = DefineView(UIKeys.CommonAlertView, CommonAlertViewCtrl);
