import { TweenBuilder } from '../../../core/tweens/TweenBuilder';
import type { TweenGroup } from '../../../core/tweens/TweenGroup';
import { ELoopType, TweenTask } from '../../../core/tweens/TweenTask';
import { Component } from '../../../engine/Component';
import type { DisplayNode } from '../../../engine/DisplayNode';
import type { UISprite } from '../../../widgets/pictures/UISprite';

/** Red, green, blue and alpha, 0 to 255. */
type Color = readonly [number, number, number, number];

/**
 * Where notes are caught: a circle that closes in on the right moment, one that beats under the finger, and a light as
 * long as a note is held. Times in milliseconds, on the clock of the group that is handed in.
 */
export class UIBeatCtrl extends Component {
    protected _innerCircle: DisplayNode | null = null;
    protected _innerDuration = 100;
    protected _minInnerScale = 1;
    protected _maxInnerScale = 1.1;
    protected _beatTipSprite: UISprite | null = null;
    protected _fromColor: Color = [51, 204, 255, 0];
    protected _toColor: Color = [255, 255, 255, 153];
    /** The parts of its way, at either end, on which the closing circle comes and goes. */
    protected _fadeRatio = 0.4;
    protected _outsideCircle: DisplayNode | null = null;
    protected _maxOutsideScale = 2;
    protected _minOutsideScale = 0.54;
    private _press?: TweenTask;

    override OnLoad() {
        this.SetBeatTipActive(false);
        if (this._outsideCircle) this._outsideCircle.Opacity = 0;
    }

    /** Announces a note: one circle serves all, and the latest note has the last word. */
    Forcast(delay: number, duration: number, group: TweenGroup<TweenTask>) {
        const circle = this._outsideCircle;
        if (!circle) return;
        const fade = this._fadeRatio;
        const way = this._maxOutsideScale - this._minOutsideScale;
        const approach = new TweenBuilder(duration)
            .SetDelay(delay)
            .OnUpdate((progress) => {
                circle.Scale = this._maxOutsideScale - progress * way;
                if (progress < fade) circle.Opacity = (progress / fade) * 255;
                else if (progress > 1 - fade) circle.Opacity = ((1 - progress) / fade) * 255;
            })
            .OnCanceled(() => {
                circle.Opacity = 0;
                circle.Scale = this._maxOutsideScale;
            });
        group.Add(new TweenTask(approach.Build()));
    }

    PressStart(group: TweenGroup<TweenTask>) {
        this.Beat(group, (beat) => beat.SetLoop(0, this._innerDuration / 2, ELoopType.YOYO), 0, 1);
    }

    PressEnd(group: TweenGroup<TweenTask>) {
        this.Beat(group, (beat) => beat, 1, 0);
    }

    SetBeatTipActive(isActive: boolean) {
        if (this._beatTipSprite) this._beatTipSprite.Node.Active = isActive;
    }

    /** How well a tap was timed, or how much of a held note is done. */
    SetBeatRatio(ratio: number) {
        if (!this._beatTipSprite) return;
        const [red, green, blue, alpha] = this._fromColor.map((from, channel) =>
            Math.floor(from + ratio * ((this._toColor[channel] ?? 0) - from)),
        );
        this._beatTipSprite.Color = `#${[red, green, blue].map((channel = 0) => channel.toString(16).padStart(2, '0')).join('')}`;
        this._beatTipSprite.Node.Opacity = alpha ?? 255;
    }

    private Beat(group: TweenGroup<TweenTask>, repeat: (beat: TweenBuilder) => TweenBuilder, from: number, to: number) {
        const circle = this._innerCircle;
        if (!circle) return;
        const way = this._maxInnerScale - this._minInnerScale;
        this._press?.Stop();
        const beat = new TweenBuilder(this._innerDuration)
            .OnUpdate((progress) => {
                circle.Scale = this._minInnerScale + (from + progress * (to - from)) * way;
            })
            .OnCanceled(() => {
                circle.Scale = this._minInnerScale;
            });
        this._press = new TweenTask(repeat(beat).Build());
        group.Add(this._press);
    }
}
