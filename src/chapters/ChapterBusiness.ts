import { Items, Tips } from '#names';
import { BaseBusiness } from '../core/BaseBusiness';
import type { EventArguments } from '../core/events/EventArguments';
import { EventDefine } from '../core/events/EventDefine';
import type { ArgumentsOf } from '../core/events/EventDispatcher';
import { TIP } from '../view/Tip';
import type { EventName, ItemName } from './ChapterWords';

/** The rules of a wall: hears what the player tried, and decides. */
export abstract class ChapterBusiness extends BaseBusiness {
    protected OnEvent<Name extends EventName>(
        event: Name,
        handler: (this: this, ...args: ArgumentsOf<EventArguments, (typeof EventDefine)[Name]>) => void,
    ) {
        this.Listen(EventDefine[event], handler);
    }

    /** Two things that are joined in the room, not in the bar: whoever tries it there hears that. */
    protected OnJoined(one: ItemName, other: ItemName, remark: keyof typeof Tips) {
        this.OnEvent('ITEM_SELECTED_RESULT', (...pair) => {
            if (pair.includes(Items[one]) && pair.includes(Items[other])) TIP(Tips[remark]);
        });
    }
}
