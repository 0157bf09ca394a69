import { EventDefine } from '../../../core/events/EventDefine';
import { EventSingle } from '../../../core/events/EventSingle';
import type { StoryRange } from '../../../data/StoryDefine';
import { DialogueIntent, type RowCallback, type StepEvents, type StepParams } from './DialogueIntent';

/**
 * Begins a dialogue.
 *
 *     StoryDialogue.Create(StoryDefine.STORY_1_3).OnCompleted(this.OnTold).Bind(this).Show();
 */
export class StoryDialogue {
    private readonly _request: DialogueIntent;

    private constructor(
        group: number | StoryRange,
        private readonly _layer?: string,
    ) {
        this._request = new DialogueIntent(group);
    }

    /** A whole story by its number, or a part of one. `layer`: where it stands if not in front of all rooms. */
    static Create(group: number | StoryRange, layer?: string) {
        return new StoryDialogue(group, layer);
    }

    SetState(state: unknown) {
        return this.Set({ state });
    }

    SetAutoPlay(autoPlay: boolean) {
        return this.Set({ autoPlay });
    }

    SetAutoPlayDelay(autoPlayDelay: number) {
        return this.Set({ autoPlayDelay });
    }

    SetMinDuration(minDuration: number) {
        return this.Set({ minDuration });
    }

    SetBlockInput(blockInput: boolean) {
        return this.Set({ blockInput });
    }

    SetDrakMask(showDarkMask: boolean) {
        return this.Set({ showDarkMask });
    }

    SetNotResetBGMOnCompleted(notResetBGMOnCompleted: boolean) {
        return this.Set({ notResetBGMOnCompleted });
    }

    SetHideContent(hideContent: boolean) {
        return this.Set({ hideContent });
    }

    SetHideAutoPlayToggle(hideAutoPlayToggle: boolean) {
        return this.Set({ hideAutoPlayToggle });
    }

    SetStepEvent(row: number, events: StepEvents) {
        this._request.stepEvents.set(row, events);
        return this;
    }

    SetStepParam(row: number, params: StepParams) {
        this._request.stepParams.set(row, params);
        return this;
    }

    /** `time`: seconds into the row's voice; 0 and below count from its end. */
    SetAudioEvent(row: number, time: number, callback: RowCallback) {
        this._request.audioEvents.set(row, { time, callback });
        return this;
    }

    OnOptionSelected(onOptionSelected: DialogueIntent['onOptionSelected']) {
        return this.Set({ onOptionSelected });
    }

    OnCompleted(onCompleted: DialogueIntent['onCompleted']) {
        return this.Set({ onCompleted });
    }

    /** On whom all callbacks are called. */
    Bind(thisArg: object) {
        return this.Set({ thisArg });
    }

    Show() {
        EventSingle.Instance.Dispatch(EventDefine.PLAY_DIALOGUE_STORY, this._request, this._layer);
    }

    private Set(fields: Partial<DialogueIntent>) {
        Object.assign(this._request, fields);
        return this;
    }
}
