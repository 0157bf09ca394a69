import type { MusicGameViewModel } from '#models';
import { TweenBuilder } from '../../../core/tweens/TweenBuilder';
import { TweenTask } from '../../../core/tweens/TweenTask';

/** The song is whole when the bar shows more than this. */
const Enough = 0.8;
/** A hit must be better than this to mend anything. */
const LeastAccuracy = 0.6;
/** What perfect hits bring too much, so that a few notes may be missed. */
const Bonus = 1.34;
/** Milliseconds in which the bar would fill from end to end. */
const BarTime = 6000;

/** How much of the song is whole, 0 to 1. What counts is what the bar shows, and that follows the hits slowly. */
export class MusicProgress {
    private _total = 0;
    private _bar?: TweenTask;

    constructor(private readonly _view: MusicGameViewModel) {}

    get IsWhole() {
        return this._view.ProgressBar.Progress > Enough;
    }

    Update(seconds: number) {
        this._bar?.Update(seconds * 1000);
    }

    /** A note was hit, which is so large a share of the song. */
    Add(accuracy: number, share: number) {
        if (accuracy <= LeastAccuracy) return;
        this._total = Math.min(1, this._total + share * accuracy * Bonus);
        this._view.FrameAnim.Node.Active = true;
        const from = this._view.ProgressBar.Progress;
        const way = this._total - from;
        const bar = new TweenBuilder(BarTime * way).OnUpdate((part) => this.Show(from + way * part));
        this._bar = new TweenTask(bar.Build());
        this._bar.Start();
    }

    /** The bar stays where it is. */
    Stop() {
        this._bar = undefined;
    }

    Reset() {
        this.Stop();
        this._total = 0;
        this._view.FrameAnim.Node.Active = false;
        this.Show(0);
    }

    /** The note's stem stands where the song is whole enough. */
    PlaceMark() {
        const { ProgressBar, NoteSprite, NoteSpine } = this._view;
        const x = (Enough - 0.5) * ProgressBar.Viewport.Width + NoteSprite.Width / 2;
        NoteSprite.X = x;
        NoteSpine.Node.X = x;
    }

    private Show(part: number) {
        const { ProgressBar, ProgressLabel, FrameAnim, NoteSprite, NoteSpine } = this._view;
        ProgressBar.Progress = part;
        FrameAnim.Node.X = ProgressBar.Content?.Width ?? 0;
        ProgressLabel.Text = `${Math.round(part * 100)}%`;
        NoteSprite.Active = part <= Enough;
        NoteSpine.Node.Active = part > Enough;
    }
}
