import type { UpdateProgressionInfo } from '../data/remote/UpdateDataMgr';
import type { StoryTable } from '../data/tables/StoryTables';
import type { GuidanceContinueIntent, GuidanceIntent } from '../game/systems/guidance/Guidance';
import type { GuidanceViewIntent } from '../game/systems/guidance/GuidanceView';
import type { DialogueIntent } from '../game/systems/story/DialogueIntent';
import type { HttpContext } from '../net/Http';
import type { AdIntent, AdType } from '../platform/ISDKAd';
import type { SDKLoginInfo, SDKUserInfo } from '../platform/ISDKChannel';
import type { SDKKeyboardData } from '../platform/ISDKDevice';
import type { SDKLaunchOption } from '../platform/SDK';
import type { GiftType } from '../state/C1Progress';
import type { CommonPopupIntent } from '../state/CommonPopupIntent';
import type { AlertOptions } from '../view/AlertMgr';
import type { ShadyTransitionIntent } from '../view/ShadyTransition';
import type { UIKey } from '../view/UIKey';
import type { AsyncResult } from './AsyncResult';
import type { EventDefine } from './EventDefine';
import type { FrameworkEventDefine } from './FrameworkEventDefine';
import type { LogLevel } from './Log';

/**
 * What an event of the game brings along. An event that is not listed brings nothing; whoever gives one more to say
 * adds its line here, with `import type` for what is defined further up the house.
 */
export interface EventArguments {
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
    [EventDefine.ERROR_CODE]: [code: number, info: string];

    [EventDefine.APP_SHOW]: [launch?: SDKLaunchOption];
    [EventDefine.SDK_INIT_RESULT]: [success: boolean, error?: Error];
    [EventDefine.SDK_LOGIN_RESULT]: [success: true, info: SDKLoginInfo] | [success: false, error?: Error];
    /** Whoever asks the player finishes the request. */
    [EventDefine.SDK_GET_USER_INFO]: [request: AsyncResult<SDKUserInfo>];
    [EventDefine.SDK_SHOW_KEYBOARD]: [request: AsyncResult<string>, options: SDKKeyboardData];
    [EventDefine.SHOW_AD]: [ad: AdIntent];
    [EventDefine.PRELOAD_AD]: [type: AdType];

    [EventDefine.LOG_UPLOAD]: [line: string, level: LogLevel];
    [EventDefine.CHANGE_LANGUAGE]: [flag: string];
    [EventDefine.AUDIO_CHANGE_VOLUME]: [audioType: number, volume: number];
    [EventDefine.AUDIO_SET_MUTE]: [audioType: number, isMuted: boolean];
    [EventDefine.PRELOAD_BUNDLES]: string[];
    [EventDefine.UPDATE_PROGRESSION]: [progress: UpdateProgressionInfo];
    /** Why, as a number for the player. */
    [EventDefine.HOT_UPDATE_FAILED]: [status: number];

    [EventDefine.GUIDANCE_OPEN]: [intent: GuidanceIntent];
    [EventDefine.GUIDANCE_NEXT]: [intent: GuidanceContinueIntent];
    [EventDefine.GUIDANCE_VIEW_UPDATE]: [intent: GuidanceViewIntent];
    [EventDefine.GUIDANCE_PAUSE]: [tutorial: number];
    [EventDefine.GUIDANCE_STEP_COMPLETED]: [tutorial: number, step: number];
    [EventDefine.GUIDANCE_COMPLETED]: [tutorial: number];

    [EventDefine.PHONE_CONNECT_WIFI]: [password: string];
    [EventDefine.PHONE_CHAT_SELECT_ITEM]: [item: number, isSelected: boolean];
    [EventDefine.PHONE_CHAT_RELEASE]: [items: readonly number[]];
    [EventDefine.NOTEPAD_PLAY_AUDIO]: [row: Readonly<StoryTable>];
    /** The story row whose voice plays, 0 for none. */
    [EventDefine.NOTEPAD_UPDATE_AUDIO]: [row: number];
    /** Whether the sticker screen also calls who opened it; true when absent. */
    [EventDefine.AD_SHOW_STICKER_TRAILING]: [callsBack?: boolean];
    [EventDefine.SCENE_UNLOCK]: [page: string];
    [EventDefine.NEAR_VIEW_OPENED]: [near: UIKey];
    /** Absent when all were closed at once. */
    [EventDefine.NEAR_VIEW_CLOSED]: [near?: UIKey];

    [EventDefine.ITEMS_CHANGED]: [item: number, state: number];
    [EventDefine.ITEM_SELECTED]: [item: number];
    [EventDefine.ITEM_SELECTED_RESULT]: [before: number | undefined, now: number | undefined];
    [EventDefine.ITEM_DETAIL_CLOSE]: [item: number, isPicked: boolean];
    [EventDefine.USE_RANGE_ITEM]: [items: readonly number[]];
    [EventDefine.CLICK_AUDIO_UPDATE]: [isOn: boolean];

    /** The dialogue's own layer when none is named. */
    [EventDefine.PLAY_DIALOGUE_STORY]: [request: DialogueIntent, layer?: string];
    [EventDefine.STORY_DIALOGUE_RESET]: [request: DialogueIntent];
    [EventDefine.STORY_DIALOGUE_FREEZE]: [isFrozen: boolean];
    /** Whether the target folds again by itself; true when absent. */
    [EventDefine.TargetExpand]: [foldsAgain?: boolean];
    /** Whether the hearts move; true when absent. */
    [EventDefine.HeartChanged]: [isAnimated?: boolean];
    /** With `isPending` the penalty is charged later if the player leaves before it is settled. */
    [EventDefine.ReduceHeart]: [penalty: number, isPending: boolean];
    [EventDefine.ReduceHeartCompleted]: [penalty: number];
    [EventDefine.ACHIEVEMENT_ACHIEVED]: [achievement: string];

    [EventDefine.C1_PROGRESS_CHANGED]: [flag: string, ...more: unknown[]];
    [EventDefine.C2_PROGRESS_CHANGED]: [flag: string, ...more: unknown[]];
    [EventDefine.C3_PROGRESS_CHANGED]: [flag: string, ...more: unknown[]];
    [EventDefine.C4_PROGRESS_CHANGED]: [flag: string, ...more: unknown[]];
    [EventDefine.C5_PROGRESS_CHANGED]: [flag: string, ...more: unknown[]];

    /** Where the slider was stopped, from 0 to 1. */
    [EventDefine.C1_W1_DOOR_MATCH_GAME_SLIDER]: [ratio: number];
    [EventDefine.C1_W1_GIFT_CHECK]: [gift: GiftType, item: number];
    [EventDefine.C1_W4_PAD_VALIDATE_PASSWORD]: [text: string];
    [EventDefine.C1_W6_SOUND_CONSOLE_VALIDATE_PASSWORLD]: [positions: readonly number[]];
    [EventDefine.C1_W6_PC_VALIDATE_PASSWORLD]: [text: string];
    /** Without a text the notice hides. */
    [EventDefine.C1_W6_PC_UPDATE_MEDIA_NOTICE_LABEL]: [text?: string];
    [EventDefine.C1_W6_DRAWER_VALIDATE_PASSWORLD]: [text: string];
    [EventDefine.ON_COMMON_POPUP_CLOSED]: [intent: CommonPopupIntent];
    [EventDefine.C2_DRUG_ITEM_SELECTED]: [item: number, index: number];
    /** Whether the check pops in or has been there before. */
    [EventDefine.C5_SHOW_HUMAN_CHECK]: [popsIn: boolean];
}

export interface FrameworkEventArguments {
    [FrameworkEventDefine.HTTP_REQUEST]: [request: HttpContext];
    [FrameworkEventDefine.HTTP_RESPONSE]: [request: HttpContext];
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
