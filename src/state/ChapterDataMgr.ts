import type { EventDefine } from '../core/events/EventDefine';
import { EventSingle } from '../core/events/EventSingle';
import { ArchivedData } from './ArchivedData';
import type { GameProgress, ProgressCallback } from './GameProgress';

type ProgressEvent =
    | EventDefine.C1_PROGRESS_CHANGED
    | EventDefine.C2_PROGRESS_CHANGED
    | EventDefine.C3_PROGRESS_CHANGED
    | EventDefine.C4_PROGRESS_CHANGED
    | EventDefine.C5_PROGRESS_CHANGED;

/** Keeper of a chapter's record: saves it, and tells everybody when a flag changes. */
export abstract class ChapterDataMgr<Progress extends GameProgress> extends ArchivedData<string> {
    readonly Progress: Progress;

    constructor(
        key: string,
        readonly ChangeEvent: ProgressEvent,
        progress: new (callback: ProgressCallback, caller: unknown) => Progress,
    ) {
        super(key, '{}');
        this.Progress = new progress(this.OnProgressChanged, this);
    }

    Reset() {
        this.Progress.Reset();
        this.Dirty = false;
    }

    protected override Load(text: string) {
        this.Progress.Deserialize(text);
    }

    protected override Save() {
        return this.Progress.Serialize();
    }

    private OnProgressChanged(flag?: string, ...more: readonly unknown[]) {
        this.Dirty = true;
        if (flag !== undefined) EventSingle.Instance.Dispatch(this.ChangeEvent, flag, ...more);
    }
}
