import { TweenBuilder } from '../../core/tweens/TweenBuilder';
import { TweenGroup } from '../../core/tweens/TweenGroup';
import { TweenTask } from '../../core/tweens/TweenTask';
import { Component } from '../../engine/Component';
import type { UILabel } from './UILabel';

/** Shows texts one after another in one place: each fades in, stays and fades out. Times in milliseconds. */
export class SubtitlesDanmaku extends Component {
    protected _label: UILabel | null = null;
    protected _fadeIn = 500;
    protected _fadeOut = 500;
    protected _stayDuration = 500;
    protected _commentCount = 5;
    private readonly _tweens = new TweenGroup<TweenTask>();

    /** How many texts there is time for. */
    get CommentCount() {
        return this._commentCount;
    }

    /** Once until `Hide`. */
    Show(texts: readonly string[]) {
        if (this._tweens.IsStarted) return;
        this.ShowNext(texts);
        this._tweens.Start();
    }

    Hide() {
        this._tweens.Stop();
        if (!this._label) return;
        this._label.Text = '';
        this._label.Node.Opacity = 0;
    }

    /** The drawing's words are only an example. */
    override OnLoad() {
        this.Hide();
    }

    override Update(seconds: number) {
        this._tweens.Update(Math.floor(seconds * 1000));
    }

    private ShowNext([text, ...others]: readonly string[]) {
        const label = this._label;
        if (!label || text === undefined) return;
        const { Node } = label;
        const fadeOut = new TweenBuilder(this._fadeOut)
            .SetDelay(this._stayDuration)
            .OnUpdate((progress) => {
                Node.Opacity = 255 * (1 - progress);
            })
            .OnCompleted(() => this.ShowNext(others));
        const fadeIn = new TweenBuilder(this._fadeIn)
            .OnStart(() => {
                label.Text = text;
                Node.Opacity = 0;
            })
            .OnUpdate((progress) => {
                Node.Opacity = 255 * progress;
            })
            .OnCompleted(() => this._tweens.Add(new TweenTask(fadeOut.Build())));
        this._tweens.Add(new TweenTask(fadeIn.Build()));
    }
}
