import { BaseBusiness } from '../../core/BaseBusiness';
import { EventDefine } from '../../core/events/EventDefine';
import { AdDataMgr } from '../../state/AdDataMgr';
import { UserDataMgr } from '../../state/UserDataMgr';
import { InsertRankById } from './RankingUtil';

/** Enters a full sticker book in the leaderboard, once. */
export class RankBusiness extends BaseBusiness {
    override OnEnable() {
        this.Listen(EventDefine.UPLOAD_RANK, () => {
            if (AdDataMgr.Instance.HasUploadRank) return;
            InsertRankById(UserDataMgr.Instance.UserId, () => {
                AdDataMgr.Instance.HasUploadRank = true;
            });
        });
    }
}
