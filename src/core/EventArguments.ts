import type { EventDefine } from './EventDefine';
import type { FrameworkEventDefine } from './FrameworkEventDefine';
import type { LogLevel } from './Log';

/** What an event of the game brings along. One that is not listed brings nothing: add its line with its sender. */
export interface EventArguments {
    [EventDefine.TOAST]: [text: string];
    [EventDefine.LOG_UPLOAD]: [line: string, level: LogLevel];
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
