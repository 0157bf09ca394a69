import { BaseBusiness } from '../core/BaseBusiness';
import { EventDefine } from '../core/events/EventDefine';
import { UIKeys } from '../view/UIKeys';

/** Covers the game while something long is awaited. However many have asked for that, the first to be done uncovers it. */
export class LoadingBusiness extends BaseBusiness {
    override OnEnable() {
        this.Listen(EventDefine.LOADING_SHOW, this.OnShow);
        this.Listen(EventDefine.LOADING_HIDE, this.OnHide);
    }

    private OnShow() {
        this.Context.UI.OpenAsync(UIKeys.CommonLoadingView);
    }

    private OnHide() {
        this.Context.UI.Close(UIKeys.CommonLoadingView);
    }
}
