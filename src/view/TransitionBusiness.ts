import { BaseBusiness } from '../core/BaseBusiness';
import { EventDefine } from '../core/EventDefine';
import { EventSingle } from '../core/EventSingle';
import { TransitionDataMgr } from './TransitionDataMgr';

/** While a fade or a slide between walls runs, nothing can be touched. */
export class TransitionBusiness extends BaseBusiness {
    override OnEnable() {
        EventSingle.Instance.On(EventDefine.TRANSITION_START, this, this.OnStart);
        EventSingle.Instance.On(EventDefine.TRANSITION_END, this, this.OnEnd);
    }

    override OnDisable() {
        EventSingle.Instance.Off(EventDefine.TRANSITION_START, this, this.OnStart);
        EventSingle.Instance.Off(EventDefine.TRANSITION_END, this, this.OnEnd);
        TransitionDataMgr.Instance.IsTransitioning = false;
    }

    private OnStart() {
        TransitionDataMgr.Instance.IsTransitioning = true;
        this.Context.UI.BlockInput.Block();
    }

    private OnEnd() {
        TransitionDataMgr.Instance.IsTransitioning = false;
        this.Context.UI.BlockInput.Unblock();
    }
}
