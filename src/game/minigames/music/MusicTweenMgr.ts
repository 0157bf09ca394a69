import { TweenGroup } from '../../../core/tweens/TweenGroup';
import type { TweenTask } from '../../../core/tweens/TweenTask';
import type { UIMusicNote } from './UIMusicNote';

/** What moves on the run's clock: the notes in flight, and before them all other effects. */
export class MusicTweenMgr {
    readonly CustomGroup = new TweenGroup<TweenTask>();
    readonly NoteGroup = new TweenGroup<TweenTask<UIMusicNote>>();

    Start() {
        this.CustomGroup.Start();
        this.NoteGroup.Start();
    }

    Pause() {
        this.CustomGroup.Pause();
        this.NoteGroup.Pause();
    }

    Resume() {
        this.CustomGroup.Resume();
        this.NoteGroup.Resume();
    }

    /** Cancels everything, and can begin anew. */
    Stop() {
        this.CustomGroup.Stop();
        this.NoteGroup.Stop();
    }

    Update(ms: number) {
        this.CustomGroup.Update(ms);
        this.NoteGroup.Update(ms);
    }
}
