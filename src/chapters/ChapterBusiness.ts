import { BaseBusiness } from '../core/BaseBusiness';
import type { EventArguments } from '../core/events/EventArguments';
import { EventDefine } from '../core/events/EventDefine';
import type { ArgumentsOf } from '../core/events/EventDispatcher';
import type { EventName } from './ChapterWords';

/** The rules of a wall: hears what the player tried, and decides. */
export abstract class ChapterBusiness extends BaseBusiness {
    protected OnEvent<Name extends EventName>(
        event: Name,
        handler: (this: this, ...args: ArgumentsOf<EventArguments, (typeof EventDefine)[Name]>) => void,
    ) {
        this.Listen(EventDefine[event], handler);
    }
}
