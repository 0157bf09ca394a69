import { EventDefine } from '../../core/events/EventDefine';
import { EventSingle } from '../../core/events/EventSingle';
import { MacroDefine } from '../../core/KeyValue';
import { Platform } from '../../core/Platform';
import { TimerMgr } from '../../core/time/TimerMgr';
import { AnySDK } from '../../platform/AnySDK';
import type { AdIntent } from '../../platform/ISDKAd';
import type { AssetModule } from '../../res/AssetModule';
import { UIMgr } from '../../view/UIMgr';
import type { UISprite } from '../../widgets/pictures/UISprite';

/** Milliseconds after the return from sharing until the reward. */
const SHARE_PAUSE = 1000;

/** Whether the player shares the game where others watch an ad; what buttons say follows it. */
export function SharesForAds() {
    return Platform.IsWeChat && MacroDefine.WECHAT_SHARE;
}

/**
 * Asks for an ad. Only `onCompleted` means that the player has earned something.
 *
 *     PlayAd({ type: AdType.Rewarded, onCompleted: this.OnWatched, thisArg: this });
 */
export function PlayAd(intent: AdIntent) {
    if (SharesForAds()) Share(intent);
    else EventSingle.Instance.Dispatch(EventDefine.SHOW_AD, intent);
}

/** Shows on a button what the player does there for the reward; nothing where the reward comes for nothing. */
export function LoadDefaultAdSprite<Owner>(
    sprite: UISprite,
    res: AssetModule,
    onLoaded?: (this: Owner) => void,
    owner?: Owner,
) {
    if (Platform.IsBrowser) sprite.Node.Active = false;
    else sprite.SetSprite(res, `Common/Images/${IconName()}/spriteFrame`, onLoaded, owner);
}

function IconName() {
    if (Platform.IsBytedance) return 'icon_prop_detail_advertisement_Tiktok';
    return SharesForAds() ? 'icon_prop_detail_share' : 'icon_prop_detail_advertisement';
}

/** The platform does not tell whether the player really shared, so coming back is enough. */
function Share(intent: AdIntent) {
    const share = AnySDK.Instance.SDKShare?.Share({});
    const { BlockInput } = UIMgr.Instance;
    BlockInput.Block();
    const reward = () => {
        BlockInput.Unblock();
        intent.onCompleted?.call(intent.thisArg);
    };
    const wait = () => TimerMgr.Instance.AddDelayTimer(SHARE_PAUSE, reward);
    if (share) share.On(wait);
    else wait();
}
