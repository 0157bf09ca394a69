import { Answer, Done } from '../../core/async/Answers';
import { AsyncResult } from '../../core/async/AsyncResult';
import { EventDefine } from '../../core/events/EventDefine';
import { EventSingle } from '../../core/events/EventSingle';
import { Log } from '../../core/Log';
import { host } from '../../engine/Engine';
import { HostSDKAppSystem } from '../HostSDKAppSystem';
import type { ISDKAd, SDKAdParam } from '../ISDKAd';
import {
    type ISDKAuthorize,
    type ISDKNavigate,
    type ISDKRanklist,
    type ISDKShare,
    type ISDKStorage,
    type SDK,
    SDKAuthorizeState,
} from '../SDK';
import { WebBrowserSDKAlbum } from './WebBrowserSDKAlbum';
import { WebBrowserSDKChannel } from './WebBrowserSDKChannel';
import { WebBrowserSDKDevice } from './WebBrowserSDKDevice';
import { WebBrowserSDKGateway } from './WebBrowserSDKGateway';

/** What a browser has to offer: most requests are granted or declined on the spot. */
export function BuildWebBrowserSDK(): SDK {
    return {
        SDKChannel: new WebBrowserSDKChannel(),
        SDKAd: new WebBrowserSDKAd(),
        SDKRanklist: new WebBrowserSDKRanklist(),
        SDKShare: new WebBrowserSDKShare(),
        SDKAuthorize: new WebBrowserSDKAuthorize(),
        SDKAlbum: new WebBrowserSDKAlbum(),
        SDKDevice: new WebBrowserSDKDevice(),
        SDKAppSystem: new HostSDKAppSystem(),
        // The browser reports uncaught errors by itself.
        SDKLog: { LogException: () => console.error('【WebBrowser】 Log Exception'), LogWithLevel() {} },
        SDKNavigate: new WebBrowserSDKNavigate(),
        SDKStorage: new WebBrowserSDKStorage(),
        SDKSplash: { SetEndCallback: (ended, caller) => ended.call(caller) },
        SDKScreen: { KeepScreenOn() {} },
        SDKNotify: { Observe: () => '', Remove() {} },
        SDKGateway: new WebBrowserSDKGateway(),
    };
}

/** There are no ads, so every one has been watched. */
class WebBrowserSDKAd implements ISDKAd {
    PreloadGroup() {}

    ShowGroup(ad: SDKAdParam, caller?: unknown) {
        ad.Close.call(caller, true);
    }
}

class WebBrowserSDKRanklist implements ISDKRanklist {
    GetFriendRank() {
        EventSingle.Instance.Dispatch(EventDefine.TOAST, '浏览器不支持好友排行榜');
    }

    AuthorizeFriendRank = Allow;
}

class WebBrowserSDKShare implements ISDKShare {
    OnShareMenu() {}
    EnableShareMenu = Done;
    DisableShareMenu = Done;

    Share() {
        Log.Warning('浏览器不支持分享功能');
        return Done();
    }
}

export class WebBrowserSDKAuthorize implements ISDKAuthorize {
    Authenticate = () => Answer(SDKAuthorizeState.Success);
    AuthorizeUserInfo = Allow;
    AuthorizeFriendRank = Allow;
    AuthorizeWritePhotosAlbum = Allow;
    OpenAuthorizeSetting = Done;
}

function Allow() {
    Log.Debug('Web平台无需授权');
    return Answer(SDKAuthorizeState.Success);
}

class WebBrowserSDKNavigate implements ISDKNavigate {
    NavigateToApp = Decline;
    NavigateToFollow = Decline;
    NavigateToAppUpdate = Decline;

    NavigateToUrl() {
        return Answer(false);
    }
}

function Decline() {
    EventSingle.Instance.Dispatch(EventDefine.TOAST, 'web浏览器目前不支持');
}

/** Nothing is kept elsewhere: a browser's saves stay in the browser. */
class WebBrowserSDKStorage implements ISDKStorage {
    SaveData = Done;
    DeleteData = Done;

    GetData() {
        const nothing = new AsyncResult<string>();
        host.clock.After(0, () => nothing.Run(() => ''));
        return nothing;
    }
}
