import { Singleton } from '../Singleton';
import type { EventArguments } from './EventArguments';
import type { EventDefine } from './EventDefine';
import { EventDispatcher } from './EventDispatcher';

/**
 * The game's bus, on which those meet who do not know each other.
 *
 *     EventSingle.Instance.On(EventDefine.TOAST, this, this.OnToast);
 *     EventSingle.Instance.Dispatch(EventDefine.TOAST, 'Saved');
 */
export class EventSingle extends EventDispatcher<EventDefine, EventArguments> {
    static get Instance() {
        return Singleton.Of(EventSingle);
    }
}
