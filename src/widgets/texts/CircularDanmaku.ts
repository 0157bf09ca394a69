import { TweenBuilder } from '../../core/tweens/TweenBuilder';
import { TweenGroup } from '../../core/tweens/TweenGroup';
import { TweenTask } from '../../core/tweens/TweenTask';
import { Component } from '../../engine/Component';
import type { DisplayNode } from '../../engine/DisplayNode';
import { host } from '../../engine/Engine';
import { UINodePool } from '../lists/UINodePool';
import { UILabel } from './UILabel';

type Range = readonly [least: number, most: number];

/** The part of a flight in which the text grows. */
const Growth = 0.7;

/** Comments that fly out of one point, in pairs to the left and to the right, and grow. Times in milliseconds. */
export class CircularDanmaku extends Component {
    /** The template; its first child is the text. */
    protected _comment: DisplayNode | null = null;
    protected _startPos: readonly [x: number, y: number] = [0, 0];
    protected _duration = 8000;
    protected _speedPerMS = 0.5;
    protected _minInterval = 200;
    protected _maxInterval = 400;
    /** Degrees from straight up, to the right. */
    protected _angleRange: Range = [-45, 45];
    protected _scaleRange: Range = [0.3, 1];
    private readonly _tweens = new TweenGroup<TweenTask>();
    private _pool?: UINodePool;
    /** The last angle, while its mirror image has yet to fly. */
    private _angle = 0;

    Show(texts: readonly string[]) {
        let delay = 0;
        for (const text of texts) {
            this.Send(text, delay);
            delay += Math.floor(between([this._minInterval, this._maxInterval]));
        }
        this._tweens.Start();
    }

    Hide() {
        this._tweens.Stop();
    }

    override Update(seconds: number) {
        this._tweens.Update(Math.floor(seconds * 1000));
    }

    private Send(text: string, delay: number) {
        if (!this._comment) return;
        this._pool ??= new UINodePool(this._comment);
        const pool = this._pool;
        const node = pool.GetNode();
        const label = node.Children[0]?.GetComponent(UILabel);
        if (label) label.Text = text;
        const [x, y] = this._startPos;
        const angle = this.NextAngle();
        const way = this._duration * this._speedPerMS;
        const [least, most] = this._scaleRange;
        node.MoveTo(x, y);
        const flight = new TweenBuilder(this._duration)
            .SetDelay(delay)
            .OnStart(() => {
                node.Active = true;
            })
            .OnUpdate((progress) => {
                node.MoveTo(x + way * Math.sin(angle) * progress, y + way * Math.cos(angle) * progress);
                if (label && progress <= Growth) label.Node.Scale = least + (progress / Growth) * (most - least);
            })
            .OnCompleted(() => pool.Recycle(node))
            .OnCanceled(() => pool.Recycle(node));
        this._tweens.Add(new TweenTask(flight.Build()));
    }

    private NextAngle() {
        const mirrored = -this._angle;
        this._angle = mirrored ? 0 : (between(this._angleRange) * Math.PI) / 180;
        return mirrored || this._angle;
    }
}

function between([least, most]: Range) {
    return least + host.clock.Random() * (most - least);
}
