import type { LogLevel } from '../Log';
import type { EventDefine } from './EventDefine';
import type { FrameworkEventDefine } from './FrameworkEventDefine';

/**
 * What an event of the game brings along. An event that is not listed brings nothing; whoever gives one more to say
 * adds its line to the `Events.ts` of their own room.
 */
export interface EventArguments {
    [EventDefine.ERROR_CODE]: [code: number, info: string];
    [EventDefine.LOG_UPLOAD]: [line: string, level: LogLevel];
    [EventDefine.PRELOAD_BUNDLES]: string[];
}

export interface FrameworkEventArguments {
    [FrameworkEventDefine.SCENE_ADD_BEGIN]: [scene: string];
    [FrameworkEventDefine.SCENE_ADD_END]: [scene: string];
    [FrameworkEventDefine.SCENE_REMOVE_BEGIN]: [scene: string];
    [FrameworkEventDefine.SCENE_REMOVE_END]: [scene: string];
    [FrameworkEventDefine.SCENE_PRELOAD_BEGIN]: [scene: string];
    [FrameworkEventDefine.SCENE_PRELOAD_END]: [scene: string];
    [FrameworkEventDefine.SCENE_SWITCH]: [entered: string, left: string];
    [FrameworkEventDefine.UI_OPENED]: [guid: number];
    [FrameworkEventDefine.UI_CLOSED]: [guid: number];
}
