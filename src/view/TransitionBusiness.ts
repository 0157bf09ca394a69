import { BaseBusiness } from '../core/BaseBusiness';
import { EventDefine } from '../core/events/EventDefine';
import { TransitionDataMgr } from './TransitionDataMgr';

/** While a fade or a slide between walls runs, nothing can be touched. */
export class TransitionBusiness extends BaseBusiness {
    override OnEnable() {
        this.Listen(EventDefine.TRANSITION_START, this.OnStart);
        this.Listen(EventDefine.TRANSITION_END, this.OnEnd);
    }

    override OnDisable() {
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
