import type { EventDefine } from '../core/events/EventDefine';

// Each record tells of its flags.
declare module '../core/events/EventArguments' {
    interface EventArguments {
        [EventDefine.C1_PROGRESS_CHANGED]: [flag: string, ...more: unknown[]];
        [EventDefine.C2_PROGRESS_CHANGED]: [flag: string, ...more: unknown[]];
        [EventDefine.C3_PROGRESS_CHANGED]: [flag: string, ...more: unknown[]];
        [EventDefine.C4_PROGRESS_CHANGED]: [flag: string, ...more: unknown[]];
        [EventDefine.C5_PROGRESS_CHANGED]: [flag: string, ...more: unknown[]];
    }
}
