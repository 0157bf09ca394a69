import { PhoneDataMgr } from '../../../state/PhoneDataMgr';
import { GuidanceStart } from '../../systems/guidance/Guidance';
import { GuidanceDefine } from '../../systems/guidance/GuidanceDefine';

/** When all has been said, or the player wants to leave before they have seen what it is about. */
export function PointAtLeak() {
    if (PhoneDataMgr.Instance.NeedBreakingGuidance) GuidanceStart({ Id: GuidanceDefine.COMMON_OPEN_BREAKING });
}
