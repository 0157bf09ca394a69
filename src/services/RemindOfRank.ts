import { StringDefine } from '../data/StringDefine';
import { HasLeaderboard } from '../game/systems/RankingUtil';
import { AdDataMgr } from '../state/AdDataMgr';
import { Ask } from '../view/Ask';

/**
 * Offers to enter a full sticker book in the leaderboard, if that failed before and there is a leaderboard at all.
 * Gives back whether the player was asked.
 */
export function RemindOfRank() {
    const { HasAllStickers, HasUploadRank } = AdDataMgr.Instance;
    if (!HasAllStickers || HasUploadRank || !HasLeaderboard()) return false;
    const { CHECK_RANK_UPLOAD, Retry1, Cancel } = StringDefine;
    Ask(CHECK_RANK_UPLOAD.ToLocalString(), [Retry1, () => AdDataMgr.Instance.UploadRank()], [Cancel, () => {}]);
    return true;
}
