import type { AsyncGroup } from './AsyncGroup';
import type { Context } from './Context';
import type { EventArguments } from './EventArguments';
import type { EventDefine } from './EventDefine';
import type { ArgumentsOf } from './EventDispatcher';
import { EventSingle } from './EventSingle';
import type { TimerProxy } from './TimerProxy';

/**
 * One thing that a node does for as long as it is enabled. Its node hands it `Context` and `Timer` before any hook runs.
 */
export abstract class BaseBusiness {
    declare Context: Context;
    /** What is made here ends with the node. */
    declare Timer: TimerProxy;
    private _subscriptions: (() => void)[] = [];

    /** The node is ready when all that is added to `group` has finished. */
    OnLoadAsync(_group: AsyncGroup) {}
    OnUnloadAsync(_group: AsyncGroup) {}
    /** `data` is what the page was opened with. */
    OnEnable(_data?: unknown) {}
    OnDisable() {}
    /** Each frame; `dt` in seconds. */
    OnUpdate?(dt: number): void;
    OnLateUpdate?(dt: number): void;

    /** Called after each disabling. */
    EndSubscriptions() {
        const subscriptions = this._subscriptions;
        this._subscriptions = [];
        for (const end of subscriptions) end();
    }

    /** Hears an event of the game until the node is disabled. */
    protected Listen<Key extends EventDefine>(
        event: Key,
        handler: (this: this, ...args: ArgumentsOf<EventArguments, Key>) => void,
    ) {
        EventSingle.Instance.On(event, this, handler);
        this._subscriptions.push(() => EventSingle.Instance.Off(event, this, handler));
    }
}
