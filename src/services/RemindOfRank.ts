import { StringDefine } from '../data/StringDefine';
import { HasLeaderboard } from '../game/systems/RankingUtil';
import { AdDataMgr } from '../state/AdDataMgr';
import { Ask } from '../view/Ask';

/** Offers to enter a full sticker book in the leaderboard, if that failed before and there is a leaderboard at all. */
export function RemindOfRank() {
    const { HasAllStickers, HasUploadRank } = AdDataMgr.Instance;
    if (!HasAllStickers || HasUploadRank || !HasLeaderboard()) return;
    const { CHECK_RANK_UPLOAD, Retry1, Cancel } = StringDefine;
    Ask(CHECK_RANK_UPLOAD.ToLocalString(), [Retry1, () => AdDataMgr.Instance.UploadRank()], [Cancel, () => {}]);
}
