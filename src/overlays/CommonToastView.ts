import type { CommonToastViewModel } from '#models';
import { EventDefine } from '../core/events/EventDefine';
import { ResDefine } from '../res/ResDefine';
import { DefineView } from '../view/DefineView';
import { UIBaseCtrl } from '../view/UIBaseCtrl';
import { UIKeys } from '../view/UIKeys';
import { UIToast } from './UIToast';
import { WidgetPool } from './WidgetPool';

/** Shows every `Toast`; several may be seen at once, the newest in front. */
export class CommonToastViewCtrl extends UIBaseCtrl<CommonToastViewModel> {
    private readonly _pool = new WidgetPool(
        this.Context.Res,
        ResDefine.Toast,
        this.ViewModel.AnchorCcNode,
        (node) => new UIToast(node),
    );

    OnShow() {
        this.Listen(EventDefine.TOAST, this.OnToast);
    }

    private OnToast(text: string) {
        this._pool.Take().Then((toast) => toast.Display(text, (gone) => this._pool.Return(gone)));
    }
}

export const CommonToastView = DefineView(UIKeys.CommonToastView, CommonToastViewCtrl);
