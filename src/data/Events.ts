import type { EventDefine } from '../core/events/EventDefine';
import type { UpdateProgressionInfo } from './remote/UpdateDataMgr';

// What language and updates tell.
declare module '../core/events/EventArguments' {
    interface EventArguments {
        [EventDefine.CHANGE_LANGUAGE]: [flag: string];
        [EventDefine.UPDATE_PROGRESSION]: [progress: UpdateProgressionInfo];
        /** Why, as a number for the player. */
        [EventDefine.HOT_UPDATE_FAILED]: [status: number];
    }
}
