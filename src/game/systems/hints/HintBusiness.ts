import { BaseBusiness } from '../../../core/BaseBusiness';
import { HintMgr } from './HintMgr';

/** Forgets with each chapter's scene which hint came last: another save may be loaded next. */
export class HintBusiness extends BaseBusiness {
    override OnDisable() {
        HintMgr.Instance.Clear();
    }
}
