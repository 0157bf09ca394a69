import { BaseBusiness } from '../core/BaseBusiness';
import { EventDefine } from '../core/events/EventDefine';
import type { ShadyTransitionIntent } from '../view/ShadyTransition';
import { TransitionDataMgr } from '../view/TransitionDataMgr';
import { UIKeys } from '../view/UIKeys';

/** Answers `ShadyTransition`. What is asked for during a fade is dropped: `TransitionDataMgr.InShady` tells. */
export class ShadyTransitionBusiness extends BaseBusiness {
    override OnEnable() {
        this.Listen(EventDefine.SHOW_SHADY_TRANSITION, this.OnFade);
    }

    private OnFade(intent: ShadyTransitionIntent) {
        const transition = TransitionDataMgr.Instance;
        if (transition.InShady) return;
        transition.InShady = true;
        this.Context.UI.OpenAsync(UIKeys.CommonShadyTransition, intent)?.On(({ Error: failed }) => {
            if (failed) transition.InShady = false;
        });
    }
}
