import { Answer, Done } from '../../core/async/Answers';
import { EventDefine } from '../../core/events/EventDefine';
import { EventSingle } from '../../core/events/EventSingle';
import { Log } from '../../core/Log';
import { wechatUtils } from '../../sdk/utils/WeChatVersion';
import { ChannelType, RetailIdDefine } from '../ISDKChannel';
import { AskPlatform } from '../minigame/AskPlatform';
import type { Answers } from '../minigame/MiniGameApi';
import { MiniGameAuthorize } from '../minigame/MiniGameAuthorize';
import { MiniGameFileSystem } from '../minigame/MiniGameFileSystem';
import { MiniGameSlots } from '../minigame/MiniGameSlots';
import type { ISDKNavigate, ISDKShare, SDK, SDKNavigateParam, SDKShareParam } from '../SDK';
import type { WechatApi } from './WechatApi';
import { WechatSDKDevice } from './WechatSDKDevice';

const adVersion = '2.0.4';

export function BuildWechatSDK(): SDK {
    const { wx } = globalThis as unknown as { readonly wx: WechatApi };
    const SDKShare = new WechatSDKShare(wx);
    SDKShare.EnableShareMenu('shareAppMessage', 'shareTimeline');
    wx.onShow(({ query }) => EventSingle.Instance.Dispatch(EventDefine.APP_SHOW, { query }));
    wx.onHide(() => EventSingle.Instance.Dispatch(EventDefine.APP_HIDE));
    return {
        ...MiniGameSlots({
            api: wx,
            type: ChannelType.Wechat,
            store: RetailIdDefine.Wechat,
            system: 'WECHAT_GAME',
            RefuseAd: () =>
                wechatUtils.checkSDKVersion(adVersion)
                    ? undefined
                    : `激励广告创建失败, 版本${wechatUtils.getSDKVersion()}过低, 需要:${adVersion}及以上版本`,
        }),
        SDKShare,
        SDKAuthorize: new WechatSDKAuthorize(wx),
        SDKDevice: new WechatSDKDevice(wx),
        SDKAppSystem: { GetLaunchOptionsSync: () => ({ query: wx.getLaunchOptionsSync().query }) },
        SDKNavigate: new WechatSDKNavigate(wx),
        FileSystem: new MiniGameFileSystem(wx.getFileSystemManager(), wx.env.USER_DATA_PATH, 'wxfile://tmp'),
    };
}

class WechatSDKShare implements ISDKShare {
    constructor(private readonly _wx: WechatApi) {}

    OnShareMenu(title: string, imageUrl: string) {
        this._wx.onShareAppMessage(() => ({ title, imageUrl }));
    }

    EnableShareMenu(...menus: string[]) {
        return AskPlatform(
            (answers) => this._wx.showShareMenu({ withShareTicket: true, menus, ...answers }),
            () => true,
        );
    }

    DisableShareMenu(...menus: string[]) {
        return AskPlatform(
            (answers) => this._wx.hideShareMenu({ menus, ...answers }),
            () => true,
        );
    }

    /** Nobody learns what the player does with it. */
    Share({ title, imageUrl, query }: SDKShareParam) {
        this._wx.shareAppMessage({ title, imageUrl, query });
        return Done();
    }
}

const profile = 'scope.userInfo';

class WechatSDKAuthorize extends MiniGameAuthorize {
    constructor(private readonly _wx: WechatApi) {
        super(_wx, { album: 'scope.writePhotosAlbum', friends: 'scope.WxFriendInteraction', renewable: profile });
    }

    /** A profile is asked for by itself, and with a reason. */
    protected override Ask(scope: string, answers: Answers<unknown>) {
        if (scope !== profile) super.Ask(scope, answers);
        else this._wx.getUserProfile({ desc: '获取用户数据以用于注册角色数据', ...answers });
    }
}

class WechatSDKNavigate implements ISDKNavigate {
    constructor(private readonly _wx: WechatApi) {}

    NavigateToApp({ appId, path, shortLink }: SDKNavigateParam) {
        this._wx.navigateToMiniProgram({
            appId,
            path,
            shortLink,
            success: () => Log.Info('wx打开小程序成功 appId:', appId),
            fail: () => Log.Error('wx打开小程序失败 appId:', appId),
        });
    }

    NavigateToFollow(target: SDKNavigateParam) {
        this.NavigateToApp(target);
    }

    /** There are no web pages here. */
    NavigateToUrl() {
        return Answer(false);
    }

    NavigateToAppUpdate() {
        EventSingle.Instance.Dispatch(EventDefine.TOAST, '小游戏不支持');
    }
}
