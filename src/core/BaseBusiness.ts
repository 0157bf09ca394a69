import type { AsyncGroup } from './async/AsyncGroup';
import type { Context } from './Context';
import { Subscriber } from './events/Subscriber';
import type { TimerProxy } from './time/TimerProxy';

/**
 * One thing that a node does for as long as it is enabled: then its subscriptions end, too. Its node hands it `Context`
 * and `Timer` before any hook runs.
 */
export abstract class BaseBusiness extends Subscriber {
    declare Context: Context;
    /** What is made here ends with the node. */
    declare Timer: TimerProxy;

    /** The node is ready when all that is added to `group` has finished. */
    OnLoadAsync(_group: AsyncGroup) {}
    OnUnloadAsync(_group: AsyncGroup) {}
    /** `data` is what the page was opened with. */
    OnEnable(_data?: unknown) {}
    OnDisable() {}
    /** Each frame; `dt` in seconds. */
    OnUpdate?(dt: number): void;
    OnLateUpdate?(dt: number): void;
}
