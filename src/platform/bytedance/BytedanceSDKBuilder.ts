import { Answer } from '../../core/async/Answers';
import { EventDefine } from '../../core/events/EventDefine';
import { EventSingle } from '../../core/events/EventSingle';
import { Log, LogError } from '../../core/Log';
import { AdType } from '../ISDKAd';
import { ChannelType, RetailIdDefine } from '../ISDKChannel';
import type { ISDKDevice } from '../ISDKDevice';
import { AskPlatform } from '../minigame/AskPlatform';
import { MiniGameAuthorize } from '../minigame/MiniGameAuthorize';
import { MiniGameDevice } from '../minigame/MiniGameDevice';
import { MiniGameFileSystem } from '../minigame/MiniGameFileSystem';
import { MiniGameSlots } from '../minigame/MiniGameSlots';
import { NotImplemented } from '../NotImplemented';
import type { ISDKNavigate, ISDKShare, SDK, SDKShareParam } from '../SDK';
import type { BytedanceApi } from './BytedanceApi';
import { BytedanceSDKRecorder } from './BytedanceSDKRecorder';

const adMakers: Readonly<Partial<Record<AdType, string>>> = {
    [AdType.Rewarded]: 'createRewardedVideoAd',
    [AdType.Interstitial]: 'createInterstitialAd',
};

export function BuildBytedanceSDK(): SDK {
    const { tt } = globalThis as unknown as { readonly tt: BytedanceApi };
    const SDKShare = new BytedanceSDKShare(tt);
    SDKShare.EnableShareMenu();
    return {
        ...MiniGameSlots({
            api: tt,
            type: ChannelType.Bytedance,
            store: RetailIdDefine.Bytedance,
            system: 'BYTEDANCE_MINI_GAME',
            RefuseAd: (type) => (tt.canIUse(adMakers[type] ?? '') ? undefined : '广告创建失败'),
        }),
        SDKShare,
        SDKAuthorize: new MiniGameAuthorize(tt, { album: 'scope.album' }),
        SDKDevice: new BytedanceSDKDevice(tt),
        SDKAppSystem: { GetLaunchOptionsSync: NotImplemented },
        SDKNavigate: new BytedanceSDKNavigate(tt),
        SDKRecorder: new BytedanceSDKRecorder(tt),
        FileSystem: new MiniGameFileSystem(tt.getFileSystemManager(), 'ttfile://user', 'ttfile://temp'),
    };
}

class BytedanceSDKShare implements ISDKShare {
    constructor(private readonly _tt: BytedanceApi) {}

    OnShareMenu = NotImplemented;

    EnableShareMenu() {
        return AskPlatform(
            (answers) => this._tt.showShareMenu(answers),
            () => true,
        );
    }

    DisableShareMenu() {
        return AskPlatform(
            (answers) => this._tt.hideShareMenu(answers),
            () => true,
        );
    }

    Share({ title, imageUrl, channel, desc }: SDKShareParam) {
        return AskPlatform(
            (answers) => this._tt.shareAppMessage({ title, imageUrl, channel, desc, ...answers }),
            () => true,
        );
    }
}

class BytedanceSDKDevice extends MiniGameDevice implements ISDKDevice {
    constructor(private readonly _tt: BytedanceApi) {
        super(_tt);
    }

    getDeviceType() {
        return 'Bytedance';
    }

    protected ReadWindow() {
        return this._tt.getSystemInfoSync();
    }

    ShowKeyboard = NotImplemented;
    Vibrate() {}
}

class BytedanceSDKNavigate implements ISDKNavigate {
    constructor(private readonly _tt: BytedanceApi) {}

    NavigateToApp() {}

    NavigateToFollow() {
        this._tt.openAwemeUserProfile({
            success: () => Log.Info('bytedance 调用关注面板成功'),
            fail: ({ errMsg }) => Log.Error('bytedance 调用关注面板失败:', errMsg),
        });
    }

    /** There are no web pages here, but the maker's other games are. */
    NavigateToUrl() {
        try {
            this._tt.createGridGamePanel({ gridCount: 'four', size: 'large' });
        } catch (error) {
            LogError('BytedanceSDKNavigate', error);
        }
        return Answer(true);
    }

    NavigateToAppUpdate() {
        EventSingle.Instance.Dispatch(EventDefine.TOAST, '抖音目前不支持');
    }
}
