import { Tips } from '#names';
import { AppDataMgr } from '../../../state/AppDataMgr';
import { CommonBit, CommonBitMgr } from '../../../state/CommonBitMgr';
import { ChapterBusiness } from '../C5';

/** One way leads through the dark: there is nothing to turn to, and no map of it. */
export class DarkRoomBusiness extends ChapterBusiness {
    override OnEnable() {
        AppDataMgr.Instance.MapClickTip = Tips.TooDarkForMap;
        CommonBitMgr.Instance.Clear(this, CommonBit.LEFT_RIGHT);
    }

    override OnDisable() {
        AppDataMgr.Instance.MapClickTip = 0;
        CommonBitMgr.Instance.Recover(this);
    }
}
