import { BaseBusiness } from '../core/BaseBusiness';
import { EventDefine } from '../core/EventDefine';
import { EventSingle } from '../core/EventSingle';
import { UIKeys } from '../view/UIKeys';

/** Covers the game while something long is awaited. Who asks first and who has done last do not count. */
export class LoadingBusiness extends BaseBusiness {
    override OnEnable() {
        EventSingle.Instance.On(EventDefine.LOADING_SHOW, this, this.OnShow);
        EventSingle.Instance.On(EventDefine.LOADING_HIDE, this, this.OnHide);
    }

    override OnDisable() {
        EventSingle.Instance.Off(EventDefine.LOADING_SHOW, this, this.OnShow);
        EventSingle.Instance.Off(EventDefine.LOADING_HIDE, this, this.OnHide);
    }

    private OnShow() {
        this.Context.UI.OpenAsync(UIKeys.CommonLoadingView);
    }

    private OnHide() {
        this.Context.UI.Close(UIKeys.CommonLoadingView);
    }
}
