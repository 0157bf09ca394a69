import { Log } from '../../../core/Log';
import type { StoryRange } from '../../../data/StoryDefine';
import type { StoryOptionTable, StoryTable } from '../../../data/tables/StoryTables';

/** Something that happens at a row of a dialogue, called on the request's `thisArg`. */
export type RowCallback = (request: DialogueIntent, row: Readonly<StoryTable>) => void;

export interface StepEvents {
    readonly onStart?: RowCallback;
    /** Comes once: when the row has been told, or when the player goes on before that. */
    readonly onEnd?: RowCallback;
}

export interface StepParams {
    /** Seconds for each character. */
    readonly typeInterval?: number;
    /** Milliseconds that this row lasts at least, in place of the dialogue's. */
    readonly minDuration?: number;
    /** Milliseconds after which the words leave the picture behind them alone, until the next row. */
    readonly clearAfter?: number;
}

export interface AudioFrameEvent {
    /** Seconds into the row's voice; 0 and below count from its end. */
    readonly time: number;
    readonly callback: RowCallback;
}

/** One wish for a dialogue, as `StoryDialogue` builds it. The dialogue keeps it while it is told. */
export class DialogueIntent {
    /** The owner of all callbacks. */
    thisArg?: object;
    /** Whatever the caller wants to find again in the callbacks. */
    state?: unknown;
    autoPlay = false;
    /** Milliseconds between a row that has been told and the next, when it goes on by itself. */
    autoPlayDelay = 1000;
    /** Milliseconds that a row lasts at least, before that pause. */
    minDuration = 0;
    blockInput = false;
    showDarkMask = false;
    /** Leaves the music as it is when the dialogue closes. */
    notResetBGMOnCompleted = false;
    /** Nothing is seen; voices, music and events are as ever. */
    hideContent = false;
    hideAutoPlayToggle = false;
    /** All three by the ids of the rows. */
    readonly stepEvents = new Map<number, StepEvents>();
    readonly audioEvents = new Map<number, AudioFrameEvent>();
    readonly stepParams = new Map<number, StepParams>();
    onOptionSelected?: (request: DialogueIntent, row: Readonly<StoryTable>, option: Readonly<StoryOptionTable>) => void;
    onCompleted?: (request: DialogueIntent) => void;

    constructor(readonly group: number | StoryRange) {}

    /** Under this key the dialogue is remembered once it has been heard. */
    get key() {
        return typeof this.group === 'number' ? String(this.group) : this.group.Key;
    }
}

/** Calls whoever asked for the dialogue. What goes wrong there is logged, and does not end the story. */
export function CallBack<Args extends unknown[]>(
    request: DialogueIntent,
    where: string,
    callback: ((request: DialogueIntent, ...args: Args) => void) | undefined,
    ...args: Args
) {
    try {
        callback?.call(request.thisArg, request, ...args);
    } catch (error) {
        Log.Error(`[Story] key: ${request.key}${where}Callback error: ${error}`);
    }
}
