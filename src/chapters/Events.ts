import type { EventDefine } from '../core/events/EventDefine';

// What walls and close-ups report.
declare module '../core/events/EventArguments' {
    interface EventArguments {
        /** Without a text the notice hides. */
        [EventDefine.C1_W6_PC_UPDATE_MEDIA_NOTICE_LABEL]: [text?: string];
    }
}
