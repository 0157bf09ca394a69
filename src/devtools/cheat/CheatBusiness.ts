import { BaseBusiness } from '../../core/BaseBusiness';
import { UIKeys } from '../../view/UIKeys';

/** Lets the ball that opens the panel float over everything, for the whole run. */
export class CheatBusiness extends BaseBusiness {
    override OnEnable() {
        this.Context.UI.OpenAsync(UIKeys.CheatFloatingBallView);
    }
}
