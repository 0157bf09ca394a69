import { BaseBusiness } from '../core/BaseBusiness';
import { Platform } from '../core/Platform';
import { UIKeys } from '../view/UIKeys';

/** Keeps the buttons in the corner open for the whole run, and where players share films, the one that records. */
export class AppUIBusiness extends BaseBusiness {
    private readonly _views =
        Platform.IsBytedance || Platform.IsBrowser
            ? [UIKeys.CommonSystemView, UIKeys.CommonRecordView]
            : [UIKeys.CommonSystemView];

    override OnEnable() {
        for (const view of this._views) this.Context.UI.OpenAsync(view);
    }

    override OnDisable() {
        for (const view of this._views) this.Context.UI.Close(view);
    }
}
