import { AsyncResult } from '../../core/async/AsyncResult';
import { Log, LogException } from '../../core/Log';
import { host } from '../../engine/Engine';
import { ServiceType } from '../../sdk/Kinds';
import { ServiceSDK } from '../../sdk/ServiceSDK';
import { createAction } from '../../sdk/Tasker';
import { HostSDKAppSystem } from '../HostSDKAppSystem';
import { AskService } from '../maker/AskService';
import { serviceGateway, serviceLog, serviceStorage } from '../maker/ServiceSlots';
import { type ISDKNavigate, type ISDKSplash, type SDK, SDKAuthorizeState, type SDKNavigateParam } from '../SDK';
import { WebBrowserSDKAuthorize } from '../web/WebBrowserSDKBuilder';
import { LogFiles } from './LogFiles';
import { NativeFileSystem } from './NativeFileSystem';
import { NativeSDKAd } from './NativeSDKAd';
import { NativeSDKAlbum } from './NativeSDKAlbum';
import { NativeSDKChannel } from './NativeSDKChannel';
import { NativeSDKDevice } from './NativeSDKDevice';

/** Phones: the maker's native SDK does the work. Friends and sharing are nothing that it knows. */
export function BuildNativeSDK(): SDK {
    const { phone } = host;
    if (!phone) throw new Error('This is no phone');
    const FileSystem = new NativeFileSystem(phone.files);
    new LogFiles(FileSystem);
    return {
        SDKChannel: new NativeSDKChannel(phone),
        SDKAd: new NativeSDKAd(),
        SDKAuthorize: new NativeSDKAuthorize(),
        SDKAlbum: new NativeSDKAlbum(phone, FileSystem),
        SDKDevice: new NativeSDKDevice(phone),
        SDKAppSystem: new HostSDKAppSystem(),
        SDKLog: serviceLog,
        SDKNavigate: new NativeSDKNavigate(),
        SDKStorage: serviceStorage,
        SDKSplash: new NativeSDKSplash(),
        SDKScreen: { KeepScreenOn() {} },
        SDKNotify: {
            Observe: (listener) => ServiceSDK.getService(ServiceType.NotifyService).observe(createAction(listener)),
            Remove: (id) => ServiceSDK.getService(ServiceType.NotifyService).remove(id),
        },
        SDKGateway: serviceGateway,
        FileSystem,
    };
}

/** The law asks who plays; all else needs no permission. */
class NativeSDKAuthorize extends WebBrowserSDKAuthorize {
    override Authenticate = () => {
        const ask = () => ServiceSDK.getService(ServiceType.AuthenticateService).queryAuthenticateState();
        const state = new AsyncResult<SDKAuthorizeState>();
        AskService('queryAuthenticateState', ask, ({ isVerify = false }) => isVerify).On(({ Result }) =>
            state.Run(() => (Result ? SDKAuthorizeState.Success : SDKAuthorizeState.Fail)),
        );
        return state;
    };
}

class NativeSDKNavigate implements ISDKNavigate {
    NavigateToApp() {}

    NavigateToFollow({ path = '' }: SDKNavigateParam) {
        this.NavigateToUrl(path);
    }

    NavigateToUrl(url: string) {
        const answer = new AsyncResult<boolean>();
        const opened = createAction((isOpen: boolean) => {
            if (isOpen) Log.Info(`[Native] SDK 跳转URL成功 URL：${url}`);
            else Log.Error(`[Native] SDK 跳转URL失败 URL：${url}`);
            answer.Run(() => isOpen);
        });
        try {
            ServiceSDK.getService(ServiceType.UtilityService).gotoURL(url, opened);
        } catch (error) {
            LogException('NativeSDKNavigate', error);
            answer.Run(() => false);
        }
        return answer;
    }

    NavigateToAppUpdate() {
        ServiceSDK.getService(ServiceType.UpdateService).jumpToUpdateGame();
    }
}

class NativeSDKSplash implements ISDKSplash {
    /** Some builds have no screen of their own. */
    SetEndCallback(ended: () => void, caller?: unknown) {
        const isShowing =
            ServiceSDK.getServiceInstances(ServiceType.SplashService).length > 0 &&
            ServiceSDK.getService(ServiceType.SplashService).isShowing();
        const end = () => ended.call(caller);
        if (isShowing) ServiceSDK.getService(ServiceType.SplashService).setSplashEndCallback(createAction(end));
        else end();
    }
}
