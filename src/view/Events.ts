import type { EventDefine } from '../core/events/EventDefine';
import type { AlertOptions } from './AlertMgr';
import type { ShadyTransitionIntent } from './ShadyTransition';

// The requests that anybody may make.
declare module '../core/events/EventArguments' {
    interface EventArguments {
        [EventDefine.TOAST]: [text: string];
        [EventDefine.TIP]: [tip: number];
        [EventDefine.ALERT_OPEN]: [alert: AlertOptions, state?: unknown];
        [EventDefine.ALERT_CLOSE]: [instanceId: number, state?: unknown];
        [EventDefine.SHOW_SHADY_TRANSITION]: [intent: ShadyTransitionIntent];
        /** With `true` the mask reports taps as `MASK_CLICK`. */
        [EventDefine.MASK_SHOW]: [reportTaps?: boolean];
        /** Who waits; the same text ends the wait. */
        [EventDefine.NET_LOADING_SHOW]: [token: string];
        [EventDefine.NET_LOADIND_HIDE]: [token: string];
    }
}
