import { StringDefine } from '../data/StringDefine';
import { AnySDK } from '../platform/AnySDK';
import { AdDataMgr } from '../state/AdDataMgr';
import { AlertMgr } from '../view/AlertMgr';

/**
 * Offers to enter a full sticker book in the leaderboard, if that failed before and there is a leaderboard at all.
 * Gives back whether the player was asked.
 */
export function RemindOfRank() {
    const { HasAllStickers, HasUploadRank } = AdDataMgr.Instance;
    if (!HasAllStickers || HasUploadRank || !AnySDK.Instance.Enable || !AnySDK.Instance.SDKGateway.Enable) return false;
    AlertMgr.Instance.Open((alert) => {
        alert.Content = StringDefine.CHECK_RANK_UPLOAD.ToLocalString();
        alert.LeftOption = {
            EvName: StringDefine.Retry1.ToLocalString(),
            Callback: () => {
                AdDataMgr.Instance.UploadRank();
                AlertMgr.Instance.Close(alert);
            },
        };
        alert.RightOption = {
            EvName: StringDefine.Cancel.ToLocalString(),
            Callback: () => AlertMgr.Instance.Close(alert),
        };
    }, undefined);
    return true;
}
