import type { Async } from '../core/async/Async';
import type { EventArguments } from '../core/events/EventArguments';
import { EventDefine } from '../core/events/EventDefine';
import type { ArgumentsOf } from '../core/events/EventDispatcher';
import { EventSingle } from '../core/events/EventSingle';

/** What happens in a fade; the functions are called on `thisArg`. */
export interface ShadyTransitionIntent {
    /** Runs in the dark, which lasts until the operation that it gives back has finished. */
    readonly onReady?: () => Async | undefined;
    readonly onCompleted?: () => void;
    readonly thisArg?: unknown;
    /** Milliseconds from light to light; 1000 unless stated. */
    readonly duration?: number;
    /** An event to raise after `onCompleted`. */
    readonly eventId?: EventDefine;
    readonly eventArgs?: ArgumentsOf<EventArguments, EventDefine>;
}

/** Fades to dark and back. While one fade runs, others are not heard. */
export function ShadyTransition(intent: ShadyTransitionIntent) {
    EventSingle.Instance.Dispatch(EventDefine.SHOW_SHADY_TRANSITION, intent);
}
