import { Done } from '../core/async/Answers';
import type { Async } from '../core/async/Async';
import type { AsyncResult } from '../core/async/AsyncResult';
import { BaseBusiness } from '../core/BaseBusiness';
import { EventDefine } from '../core/events/EventDefine';
import type { SDKKeyboardData } from '../platform/ISDKDevice';
import type { UIKey } from '../view/UIKey';
import { UIKeys } from '../view/UIKeys';

/** What a panel is opened with. It closes itself, and then finishes the request. */
export interface Question<T> {
    readonly Request: AsyncResult<T>;
    readonly Options?: SDKKeyboardData;
}

/** Asks the player what the platform was asked and has no window for: one question after the other. */
export class QuestionBusiness extends BaseBusiness {
    private _last: Async = Done();

    override OnEnable() {
        this.Listen(EventDefine.SDK_GET_USER_INFO, (request) => this.Ask(UIKeys.WebBrowserGetUserInfoView, request));
        this.Listen(EventDefine.SDK_SHOW_KEYBOARD, (request, options) =>
            this.Ask(UIKeys.WebBrowserInputView, request, options),
        );
    }

    private Ask<T>(panel: UIKey, request: AsyncResult<T>, options?: SDKKeyboardData) {
        const before = this._last;
        this._last = request;
        before.On(() => {
            const question: Question<T> = { Request: request, Options: options };
            this.Context.UI.OpenAsync(panel, question)?.On(({ Error: error }) => {
                if (error) request.Run(() => error);
            });
        });
    }
}
