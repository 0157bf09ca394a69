import { AsyncResult } from '../../core/async/AsyncResult';
import { EventDefine } from '../../core/events/EventDefine';
import { EventSingle } from '../../core/events/EventSingle';
import { host } from '../../engine/Engine';
import {
    ChannelType,
    type ISDKChannel,
    LogoutReason,
    type SDKUserInfo,
    type SDKUserStateListener,
} from '../ISDKChannel';
import { NotImplemented } from '../NotImplemented';

/** In a browser everybody is signed in as the same player. */
export class WebBrowserSDKChannel implements ISDKChannel {
    /** Whose saves are played. */
    UserId = 'testBrowserUID';
    private _hasInit = false;
    private _hasLogin = false;
    private _listener?: SDKUserStateListener;

    get HasInit() {
        return this._hasInit;
    }

    get HasLogin() {
        return this._hasLogin;
    }

    Init() {
        this._hasInit = true;
        EventSingle.Instance.Dispatch(EventDefine.SDK_INIT_RESULT, true);
    }

    /** Takes its time, as a real one does. */
    Login() {
        host.clock.After(500 + 500 * host.clock.Random(), () => {
            const info = { SessionToken: '', UserData: { uid: this.UserId } };
            this._hasLogin = true;
            EventSingle.Instance.Dispatch(EventDefine.SDK_LOGIN_RESULT, true, info);
        });
    }

    Logout() {
        this._hasLogin = false;
        this._listener?.onLogout(LogoutReason.SignedOut);
    }

    registerUserStateListener(listener: SDKUserStateListener) {
        this._listener = listener;
    }

    unregisterUserStateListener() {
        this._listener = undefined;
    }

    showHomePage() {}
    showOpenBidding() {}
    JumpLeisureSubject() {}

    GetPayload() {
        return '{}';
    }

    ExitGame() {
        host.system.Exit();
    }

    HasProvideExitUI() {
        return false;
    }

    /** The game asks the player. */
    GetUserInfo() {
        const request = new AsyncResult<SDKUserInfo>();
        EventSingle.Instance.Dispatch(EventDefine.SDK_GET_USER_INFO, request);
        return request;
    }

    GetRetailId() {
        return 'webbrowser';
    }

    GetChannelType() {
        return ChannelType.WebBrowser;
    }

    OpenPersonlCenter = NotImplemented;
    ShowUserAgreement = NotImplemented;
    ShowPrivacyPolicy = NotImplemented;
    ShowPersonalCheckList = NotImplemented;
    ShowThirdPartyCheckList = NotImplemented;
}
