import type { EventDefine } from '../core/events/EventDefine';
import type { StoryTable } from '../data/tables/StoryTables';
import type { CommonPopupIntent } from '../state/CommonPopupIntent';
import type { UIKey } from '../view/UIKey';
import type { GuidanceContinueIntent, GuidanceIntent } from './systems/guidance/Guidance';
import type { GuidanceViewIntent } from './systems/guidance/GuidanceView';
import type { DialogueIntent } from './systems/story/DialogueIntent';

// What the game's own systems tell.
declare module '../core/events/EventArguments' {
    interface EventArguments {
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
        [EventDefine.ON_COMMON_POPUP_CLOSED]: [intent: CommonPopupIntent];
    }
}
