import type { TipDefine } from '#numbers';
import { EventDefine } from '../../../core/events/EventDefine';
import { EventSingle } from '../../../core/events/EventSingle';
import type { UIKey } from '../../../view/UIKey';
import type { GuidanceDefine, GuidanceStepDefine } from './GuidanceDefine';

export interface GuidanceIntent {
    readonly Id: GuidanceDefine;
    /** Where to begin; the next step when absent. */
    readonly Step?: GuidanceStepDefine;
    /** Flashed when the player taps beside the control. */
    readonly OutTip?: TipDefine;
    /** Screens that would be in the way. */
    readonly CloseKeys?: readonly UIKey[];
}

export interface GuidanceContinueIntent {
    /** The step that is done; nothing happens during another. */
    readonly Step: GuidanceStepDefine;
    /** For the step that follows. */
    readonly OutTip?: TipDefine;
}

/** Begins a tutorial, or shows the one that runs again. Nothing happens during a more important one. */
export function GuidanceStart(intent: GuidanceIntent) {
    EventSingle.Instance.Dispatch(EventDefine.GUIDANCE_OPEN, intent);
}

export function GuidanceContinue(intent: GuidanceContinueIntent) {
    EventSingle.Instance.Dispatch(EventDefine.GUIDANCE_NEXT, intent);
}

/** Hides a tutorial until it is started at its current step, or that step is done. */
export function GuidancePause(id: GuidanceDefine) {
    EventSingle.Instance.Dispatch(EventDefine.GUIDANCE_PAUSE, id);
}
