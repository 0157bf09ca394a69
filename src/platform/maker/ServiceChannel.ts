import { EventDefine } from '../../core/events/EventDefine';
import { EventSingle } from '../../core/events/EventSingle';
import { EModuleKeys } from '../../data/remote/RemoteConfigKeys';
import { RemoteConfigMgr } from '../../data/remote/RemoteConfigMgr';
import { host } from '../../engine/Engine';
import type { Build } from '../../sdk/Build';
import { SDKError } from '../../sdk/errors/SDKError';
import { ServiceType } from '../../sdk/Kinds';
import { SetLoggerEnable } from '../../sdk/log/Logger';
import { createUserStateListener, UserInfo } from '../../sdk/login/UserInfo';
import { ServiceSDK } from '../../sdk/ServiceSDK';
import { Tasker } from '../../sdk/Tasker';
import { LogoutReason, type SDKUserStateListener } from '../ISDKChannel';
import { AskService, CodesOf } from './AskService';

/** Starts the service SDK and signs players in with it, on phones as in mini-games. */
export abstract class ServiceChannel {
    private _hasInit = false;
    private _hasLogin = false;
    private _listening?: { call(): void };

    constructor(private readonly _build: Build) {}

    get HasInit() {
        return this._hasInit;
    }

    get HasLogin() {
        return this._hasLogin;
    }

    Init() {
        if (this._hasInit) {
            EventSingle.Instance.Dispatch(EventDefine.SDK_INIT_RESULT, true);
            return;
        }
        SetLoggerEnable(host.system.isDevelopment);
        const start = () => ServiceSDK.init({ build: this._build });
        AskService('init', start, () => true).On((started) => {
            this._hasInit = !started.Error;
            EventSingle.Instance.Dispatch(EventDefine.SDK_INIT_RESULT, this._hasInit, ForPlayers(started.Error));
        });
    }

    /** Where nobody needs to sign in, the device is the player. */
    Login() {
        const isFree = RemoteConfigMgr.Instance.IsModuleEnable(EModuleKeys.NO_LOGIN, false);
        const ask = () =>
            isFree
                ? Tasker.just(new UserInfo({ uid: GetDeviceId() }))
                : ServiceSDK.getService(ServiceType.LoginService).login();
        AskService('login', ask, ({ uid, token = '' }) =>
            uid ? { SessionToken: token, UserData: { uid } } : new Error('a player without an id'),
        ).On(({ Result, Error: error }) => {
            this._hasLogin = Result !== undefined;
            if (Result) EventSingle.Instance.Dispatch(EventDefine.SDK_LOGIN_RESULT, true, Result);
            else EventSingle.Instance.Dispatch(EventDefine.SDK_LOGIN_RESULT, false, ForPlayers(error));
        });
    }

    registerUserStateListener(listener: SDKUserStateListener) {
        const heard = createUserStateListener(
            ({ uid = '' }) => {
                this._hasLogin = true;
                listener.onLogin({ uid });
            },
            (reason) => {
                this._hasLogin = false;
                if (reason in LogoutReason) listener.onLogout(reason);
            },
        );
        this._listening = ServiceSDK.getService(ServiceType.LoginService).registerUserStateListener(heard);
    }

    unregisterUserStateListener() {
        this._listening?.call();
        this._listening = undefined;
    }
}

/** The SDK's own errors speak to programmers. */
function ForPlayers(error?: Error) {
    return error instanceof SDKError ? new Error(CodesOf(error), { cause: error }) : error;
}

/** Empty until the SDK has started. */
export function GetDeviceId() {
    return ServiceSDK.isZnqSdkInitialized ? ServiceSDK.getService(ServiceType.DeviceService).getBwDeviceId() : '';
}
