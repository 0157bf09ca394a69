import type { EventArguments } from './EventArguments';
import type { EventDefine } from './EventDefine';
import type { ArgumentsOf } from './EventDispatcher';
import { EventSingle } from './EventSingle';

/** Hears of things for a while; then all its subscriptions end together. */
export abstract class Subscriber {
    private _ends: (() => void)[] = [];

    EndSubscriptions() {
        const ends = this._ends;
        this._ends = [];
        for (const end of ends) end();
    }

    /** Hears an event of the game. */
    protected Listen<Key extends EventDefine>(
        event: Key,
        handler: (this: this, ...args: ArgumentsOf<EventArguments, Key>) => void,
    ) {
        EventSingle.Instance.On(event, this, handler);
        this.AtEnd(() => EventSingle.Instance.Off(event, this, handler));
    }

    /** For what ends with the subscriptions. */
    protected AtEnd(end: () => void) {
        this._ends.push(end);
    }
}
