import type { EventDefine } from '../core/EventDefine';
import type { GiftType } from '../state/C1Progress';

// What walls and close-ups report.
declare module '../core/EventArguments' {
    interface EventArguments {
        /** Where the slider was stopped, from 0 to 1. */
        [EventDefine.C1_W1_DOOR_MATCH_GAME_SLIDER]: [ratio: number];
        [EventDefine.C1_W1_GIFT_CHECK]: [gift: GiftType, item: number];
        [EventDefine.C1_W4_PAD_VALIDATE_PASSWORD]: [text: string];
        [EventDefine.C1_W6_SOUND_CONSOLE_VALIDATE_PASSWORLD]: [positions: readonly number[]];
        [EventDefine.C1_W6_PC_VALIDATE_PASSWORLD]: [text: string];
        /** Without a text the notice hides. */
        [EventDefine.C1_W6_PC_UPDATE_MEDIA_NOTICE_LABEL]: [text?: string];
        [EventDefine.C1_W6_DRAWER_VALIDATE_PASSWORLD]: [text: string];
        [EventDefine.C2_DRUG_ITEM_SELECTED]: [item: number, index: number];
    }
}
