import { ToError } from '../ToError';

type Listener = (this: never, ...args: never) => void;

interface Subscription {
    readonly caller: unknown;
    readonly listener: Listener;
}

/**
 * What each event of a bus brings along, by the event's key. An event that is not in the table brings nothing:
 *
 *     interface NetArguments { [NetEvent.Closed]: [code: number] }
 */
export type ArgumentsOf<Table, Key> = Key extends keyof Table ? Extract<Table[Key], unknown[]> : [];

/** Calls whoever listens to an event, at once and in the order of their subscription. */
export class EventDispatcher<Key extends string | number, Table = object> {
    private readonly _lists = new Map<Key, readonly Subscription[]>();

    /** `listener` is called on `caller`; to end the subscription, name both again. */
    On<K extends Key, Caller>(
        key: K,
        caller: Caller,
        listener: (this: Caller, ...args: ArgumentsOf<Table, K>) => void,
    ): this {
        this._lists.set(key, [...(this._lists.get(key) ?? []), { caller, listener }]);
        return this;
    }

    Off<K extends Key, Caller>(
        key: K,
        caller: Caller,
        listener: (this: Caller, ...args: ArgumentsOf<Table, K>) => void,
    ): this {
        const list = this._lists.get(key);
        if (!list) {
            console.warn(`EventDispatcher.Off type: ${key} is no exist!`);
            return this;
        }
        const rest = list.filter((one) => one.caller !== caller || one.listener !== listener);
        if (rest.length > 0) this._lists.set(key, rest);
        else this._lists.delete(key);
        return this;
    }

    /**
     * Tells everybody who listens now, also those who are unsubscribed meanwhile. False when nobody does.
     * What a listener throws goes to the console only: the log is itself an event.
     */
    Dispatch<K extends Key>(key: K, ...args: ArgumentsOf<Table, K>): boolean {
        const list = this._lists.get(key);
        if (!list) return false;
        for (const { caller, listener } of list) {
            try {
                Reflect.apply(listener, caller, args);
            } catch (thrown) {
                const { message, stack } = ToError(thrown);
                console.error(`Event error: ${message}\nstack: ${stack}`);
            }
        }
        return true;
    }

    Dispose() {
        this._lists.clear();
    }
}
