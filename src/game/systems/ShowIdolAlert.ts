import type { IdolDefine } from '#numbers';
import { EventDefine } from '../../core/events/EventDefine';
import { EventSingle } from '../../core/events/EventSingle';

/**
 * A mistake that costs a heart, or an ad. Whoever has to wait for the player's choice listens to `ReduceHeartCompleted`
 * with the same id. Unless `isPending` is false, leaving the game does not save the heart.
 */
export function ShowIdolAlert(penalty: IdolDefine, isPending = true) {
    EventSingle.Instance.Dispatch(EventDefine.ReduceHeart, penalty, isPending);
}
