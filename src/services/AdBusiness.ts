import { GameAudioMgr } from '../audio/GameAudioMgr';
import { BaseBusiness } from '../core/BaseBusiness';
import { EventDefine } from '../core/events/EventDefine';
import { EventSingle } from '../core/events/EventSingle';
import { Log, LogError } from '../core/Log';
import { Platform } from '../core/Platform';
import type { Timer } from '../core/time/Timer';
import { EModuleKeys } from '../data/remote/RemoteConfigKeys';
import { RemoteConfigMgr } from '../data/remote/RemoteConfigMgr';
import { StringDefine } from '../data/StringDefine';
import { host } from '../engine/Engine';
import { AnySDK } from '../platform/AnySDK';
import { GetStore } from '../platform/GetStore';
import { type AdGroup, type AdIntent, AdType } from '../platform/ISDKAd';
import { RetailIdDefine } from '../platform/ISDKChannel';
import { ENetworkType } from '../platform/ISDKDevice';
import { AdDataMgr } from '../state/AdDataMgr';
import { Ask } from '../view/Ask';
import { Toast } from '../view/Toast';
import { AskForConsent, PresumeConsent } from './AdConsent';
import { RemindOfRank } from './RemindOfRank';

/** Milliseconds before a failed ad is tried again. */
const RetryDelay = 3000;
/** On one store an ad that fails more often than this counts as watched. */
const XiaoMiRetries = 2;
/** The player has left the ad: that is no failure of the store to count. */
const LeftByPlayer = 903005;

/** Shows the ads that the game asks for. Whoever asks gets their reward also where no ad can be shown at all. */
export class AdBusiness extends BaseBusiness {
    private _blockInput = false;
    private _loadingTimer?: Timer;
    private _remainCount?: number;

    override OnEnable() {
        this.Listen(EventDefine.SHOW_AD, this.OnShowAd);
        this.Listen(EventDefine.PRELOAD_AD, this.OnPreload);
        this.Listen(EventDefine.ARCHIVE_UDPATE, RemindOfRank);
    }

    override OnDisable() {
        if (this._loadingTimer) {
            this._loadingTimer.Cancel();
            this._loadingTimer = undefined;
            EventSingle.Instance.Dispatch(EventDefine.LOADING_HIDE);
        }
        this.Unblock();
    }

    private OnPreload(type: AdType) {
        const group = Platform.IsNative && AnySDK.Instance.Enable && GroupOf(type);
        if (!group) return;
        PresumeConsent();
        AnySDK.Instance.SDKAd.PreloadGroup(group, AdDataMgr.Instance.IsPersonalized);
    }

    private OnShowAd(ad: AdIntent) {
        Log.Info(`ShowAd ${AdType[ad.type]}`);
        this.CheckAdState(ad);
    }

    private CheckAdState(ad: AdIntent) {
        if (!this._blockInput) this.Context.UI.BlockInput.Block();
        this._blockInput = true;
        if (GetStore() !== RetailIdDefine.XiaoMi) this.ShowChannelAd(ad);
        else if (this._remainCount === undefined) {
            this._remainCount = XiaoMiRetries;
            this.ShowChannelAd(ad);
        } else {
            AnySDK.Instance.SDKDevice.GetNetworkType().On(({ Result }) => {
                // Without a network the failure was not the store's.
                if (this._remainCount !== undefined && Result !== ENetworkType.NONE) this._remainCount--;
                this.ShowChannelAd(ad);
            });
        }
    }

    private ShowChannelAd(ad: AdIntent) {
        const hasAds = !Platform.IsSteam && AnySDK.Instance.Enable;
        if (!hasAds || RemoteConfigMgr.Instance.IsModuleEnable(EModuleKeys.NO_AD, false)) {
            this.OnCompleted(ad);
            return;
        }
        this.Try(ad, () => AskForConsent(() => this.Try(ad, () => this.ShowAd(ad))));
    }

    /** What the platform cannot even begin to show is given for nothing. */
    private Try(ad: AdIntent, step: () => void) {
        try {
            step();
        } catch (error) {
            LogError('ShowAd', error);
            this.OnCompleted(ad);
        }
    }

    private ShowAd(ad: AdIntent) {
        const { type } = ad;
        AnySDK.Instance.SDKAd.ShowGroup({
            type,
            ...PlaceOf(type),
            isPersonalized: AdDataMgr.Instance.IsPersonalized,
            Close: (watched) => {
                if (watched) this.OnCompleted(ad);
                else {
                    Toast(StringDefine.SDK_AD_NO_COMPLETED_TIP.ToLocalString());
                    this.OnCanceled(ad);
                }
                GameAudioMgr.Instance.ReactiveBGM();
            },
            Error: (message, code) => {
                this.OnError(ad, message, Number(code));
                GameAudioMgr.Instance.ReactiveBGM();
            },
        });
    }

    private OnError(ad: AdIntent, message: string, code: number) {
        Log.Error(`ShowAd ${AdType[ad.type]} error: ${message}, code: ${code}`);
        if (code === LeftByPlayer) this._remainCount = undefined;
        if (this._remainCount !== undefined && this._remainCount <= 0) {
            Log.Info('ShowAd has failed too often and counts as watched');
            this.OnCompleted(ad);
            return;
        }
        this.Unblock();
        const { SDK_AD_SHOW_ERROR_TIP, STRING_4, STRING_5 } = StringDefine;
        const text = SDK_AD_SHOW_ERROR_TIP.ToLocalString(message);
        Ask(text, [STRING_4, () => this.Retry(ad)], [STRING_5, () => this.OnCanceled(ad)]);
    }

    private Retry(ad: AdIntent) {
        EventSingle.Instance.Dispatch(EventDefine.LOADING_SHOW);
        this._loadingTimer = this.Timer.AddDelayTimer(RetryDelay, () => {
            this._loadingTimer = undefined;
            EventSingle.Instance.Dispatch(EventDefine.LOADING_HIDE);
            this.CheckAdState(ad);
        });
    }

    private OnCompleted(ad: AdIntent) {
        this.Unblock();
        this._remainCount = undefined;
        this.Tell(ad, ad.onCompleted);
    }

    private OnCanceled(ad: AdIntent) {
        this.Unblock();
        this.Tell(ad, ad.onCanceled);
    }

    /** What fails at the other end is not the ad's failure, which would be answered a second time. */
    private Tell(ad: AdIntent, callback?: () => void) {
        try {
            callback?.call(ad.thisArg);
        } catch (error) {
            LogError('After an ad', error);
        }
    }

    private Unblock() {
        if (this._blockInput) this.Context.UI.BlockInput.Unblock();
        this._blockInput = false;
    }
}

/** Where the ad comes from: an id in a mini-game, a group elsewhere. */
function PlaceOf(type: AdType) {
    const group = GroupOf(type);
    if (!group) throw new Error('Banner ads are not currently supported');
    const { rewardedAdUnit, interstitialAdUnit } = host.system.settings;
    if (Platform.IsMiniGame) return { adUnitId: type === AdType.Rewarded ? rewardedAdUnit : interstitialAdUnit };
    return { group };
}

function GroupOf(type: AdType): AdGroup | undefined {
    if (type === AdType.Rewarded) return 'Group1';
    if (type !== AdType.Interstitial) return undefined;
    return AnySDK.Instance.SDKDevice.getDeviceType().includes('iPad') ? 'Group4' : 'Group2';
}
