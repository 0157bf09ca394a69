import { BaseBusiness } from '../../core/BaseBusiness';
import { EventDefine } from '../../core/events/EventDefine';
import { EventSingle } from '../../core/events/EventSingle';
import type { Timer } from '../../core/time/Timer';
import type { I18nString } from '../../data/i18n/I18nString';
import { StringDefine } from '../../data/StringDefine';
import { host } from '../../engine/Engine';
import { NetModule } from '../../net/NetModule';
import { AnySDK } from '../../platform/AnySDK';
import { AdType } from '../../platform/ISDKAd';
import { LogoutReason, type SDKLoginInfo, type SDKUserStateListener } from '../../platform/ISDKChannel';
import { UserDataMgr } from '../../state/UserDataMgr';
import { Ask } from '../../view/Ask';
import { ReturnToTitle } from '../../view/ReturnToTitle';

/** Milliseconds for which the title stays covered after a sign-in, while the saves are compared. */
const Settling = 1500;
/** Milliseconds that the platform has to sign another account in; then the player may do so. */
const Patience = 10_000;

/** Signs the player in with the platform, and leads back to the title when the platform signs them out. */
export class LoginChannelBusiness extends BaseBusiness implements SDKUserStateListener {
    /** Questions to the platform that cover the screen; no second one is asked meanwhile. */
    private _preventCnt = 0;
    /** As long as the platform is expected to sign another account in. */
    private _switch?: Timer;

    override OnEnable() {
        this._preventCnt = 0;
        this.Listen(EventDefine.SDK_INIT, this.Init);
        this.Listen(EventDefine.SDK_INIT_RESULT, this.OnInitResult);
        this.Listen(EventDefine.SDK_LOGIN, this.Login);
        this.Listen(EventDefine.SDK_LOGIN_RESULT, this.OnLoginResult);
        this.Listen(EventDefine.INTEGRAL_CONNECT, this.OnLineRefused);
    }

    /** The platform tells of a sign-in that the game has not asked for. */
    onLogin({ uid }: { readonly uid: string }) {
        this._switch?.Cancel();
        this._switch = undefined;
        this.OnLoginSucceed(uid);
    }

    onLogout(reason: LogoutReason) {
        UserDataMgr.Instance.ClearUserId();
        if (reason === LogoutReason.SwitchesAccount) this.AwaitOther();
        ReturnToTitle(this.Context);
    }

    /** The next sign-in uncovers the screen again. Whoever thinks better of it has none, and signs in at the title. */
    private AwaitOther() {
        if (this._switch) this._switch.Cancel();
        else this.SetPreventState(true);
        this._switch = this.Timer.AddDelayTimer(Patience, () => {
            this._switch = undefined;
            this.SetPreventState(false);
        });
    }

    private Init() {
        if (!AnySDK.Instance.Enable || this.IsPrevent()) return;
        this.SetPreventState(true);
        AnySDK.Instance.SDKChannel.Init();
    }

    /** Hears before the title does, whose answer is to sign in: the cover must be off by then. */
    private OnInitResult(success: boolean, error?: Error) {
        this.SetPreventState(false);
        if (success) {
            AnySDK.Instance.SDKChannel.unregisterUserStateListener();
            AnySDK.Instance.SDKChannel.registerUserStateListener(this);
            return;
        }
        const { SDK_INIT_ERROR_TIP, EXIT_GAME, Retry1 } = StringDefine;
        const text = Explain(SDK_INIT_ERROR_TIP, error);
        Ask(text, [EXIT_GAME, () => host.system.Exit()], [Retry1, () => this.Init()]);
    }

    /** The game server no longer takes the player for who they were. */
    private OnLineRefused() {
        NetModule.Instance.Disconnect();
        this.Login();
    }

    private Login() {
        if (this.IsPrevent()) return;
        this.SetPreventState(true);
        AnySDK.Instance.SDKChannel.Login({ force: true });
    }

    private OnLoginResult(success: boolean, answer?: SDKLoginInfo | Error) {
        if (success && answer && 'UserData' in answer) {
            this.OnLoginSucceed(answer.UserData.uid);
            return;
        }
        this.SetPreventState(false);
        const { SDK_LOGIN_ERROR_TIP, STRING_4, STRING_5 } = StringDefine;
        Ask(Explain(SDK_LOGIN_ERROR_TIP, answer), [STRING_5, () => {}], [STRING_4, () => this.Login()]);
    }

    private OnLoginSucceed(id: string) {
        AnySDK.Instance.SDKChannel.ReportRole?.(id, !UserDataMgr.Instance.HasLogined(id));
        UserDataMgr.Instance.UserId = id;
        const isDefault = id === UserDataMgr.DEFAULT_USER;
        EventSingle.Instance.Dispatch(isDefault ? EventDefine.ARCHIVE_DEFAULT_CHECK : EventDefine.ARCHIVE_REMOTE_CHECK);
        EventSingle.Instance.Dispatch(EventDefine.PRELOAD_AD, AdType.Interstitial);
        EventSingle.Instance.Dispatch(EventDefine.PRELOAD_AD, AdType.Rewarded);
        this.Timer.AddDelayTimer(Settling, () => this.SetPreventState(false));
    }

    private IsPrevent() {
        return this._preventCnt > 0;
    }

    private SetPreventState(isOn: boolean) {
        this._preventCnt = isOn ? Math.max(this._preventCnt, 0) + 1 : this._preventCnt - 1;
        if (isOn && this._preventCnt === 1) EventSingle.Instance.Dispatch(EventDefine.MASK_SHOW);
        if (!isOn && this._preventCnt === 0) EventSingle.Instance.Dispatch(EventDefine.MASK_HIDE);
    }
}

function Explain(text: I18nString, error: unknown) {
    return text.ToLocalString(error instanceof Error ? error.message : 'unknown');
}
