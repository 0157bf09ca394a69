import { TweenBuilder } from '../../core/tweens/TweenBuilder';
import { TweenGroup } from '../../core/tweens/TweenGroup';
import { TweenTask } from '../../core/tweens/TweenTask';
import { Shuffle } from '../../core/utils/RandomUtil';
import { Component } from '../../engine/Component';
import type { DisplayNode } from '../../engine/DisplayNode';
import { host } from '../../engine/Engine';
import { UINodePool } from '../lists/UINodePool';
import { UILabel } from './UILabel';

/** A band of the screen, from its lower edge, that comments may use. */
interface VerticalRange {
    readonly startY: number;
    readonly height: number;
}

/** Milliseconds between the end of one comment and the beginning of the next in the same lane. */
const LaneGap = 100;

/** Viewers' comments, which cross the screen in lanes and never run into one another. Times in milliseconds. */
export class HorizontalDanmaku extends Component {
    protected _label: UILabel | null = null;
    protected _ranges: readonly VerticalRange[] = [];
    protected _speedPerMS = 1;
    /** The edge where comments come in; a negative one sends them to the right. */
    protected _startX = 840;
    /** What a comment of no width would need to cross the screen. */
    protected _duration = 1680;
    protected _minInterval = 200;
    protected _maxInterval = 400;
    protected _colorGroup: readonly string[] = [];
    private readonly _tweens = new TweenGroup<TweenTask>();
    private _pool?: UINodePool;
    /** Each lane is used once before any is used again. */
    private _lanes: number[] = [];
    /** When the last comment of a lane has left room for another. */
    private readonly _free = new Map<number, number>();

    Show(texts: readonly string[]) {
        let delay = 0;
        for (const text of texts) {
            this.Send(text, delay);
            delay += Math.floor(between(this._minInterval, this._maxInterval));
        }
        this._tweens.Start();
    }

    Hide() {
        this._tweens.Stop();
        this._free.clear();
    }

    override Update(seconds: number) {
        this._tweens.Update(Math.floor(seconds * 1000));
    }

    private Send(text: string, soonest: number) {
        if (!this._label) return;
        this._pool ??= new UINodePool(this._label.Node);
        const pool = this._pool;
        const node = pool.GetNode();
        const width = this.Write(node, text);
        const entry = Math.ceil(width / this._speedPerMS);
        const lane = this.NextLane();
        const delay = this._free.get(lane) ?? soonest;
        this._free.set(lane, delay + entry + LaneGap);
        const way = this._startX > 0 ? -1 : 1;
        const start = this._startX - (way * width) / 2;
        const travel = way * (this._speedPerMS * this._duration + width);
        node.MoveTo(start, lane);
        const flight = new TweenBuilder(this._duration + entry)
            .SetDelay(delay)
            .OnStart(() => {
                node.Active = true;
            })
            .OnUpdate((progress) => node.MoveTo(start + travel * progress, lane))
            .OnCompleted(() => pool.Recycle(node))
            .OnCanceled(() => pool.Recycle(node));
        this._tweens.Add(new TweenTask(flight.Build()));
    }

    /** Gives the text's width. */
    private Write(node: DisplayNode, text: string) {
        const label = node.GetComponent(UILabel);
        if (!label) return 0;
        label.Text = text;
        label.Color = this._colorGroup[Math.floor(between(0, this._colorGroup.length))] ?? label.Color;
        return node.Width;
    }

    private NextLane() {
        if (!this._lanes.length) this._lanes = this.AllLanes();
        const [lane = 0] = Shuffle(this._lanes, 1);
        this._lanes.shift();
        return lane;
    }

    /** Where no band is high enough, all share the line on which the text was drawn. */
    private AllLanes() {
        const node = this._label?.Node;
        const high = node?.Height || 1;
        const lanes = this._ranges.flatMap(({ startY, height }) =>
            Array.from({ length: Math.ceil(height / high - 0.5) }, (_, lane) => startY + (lane + 0.5) * high),
        );
        return lanes.length ? lanes : [node?.Y ?? 0];
    }
}

function between(least: number, most: number) {
    return least + host.clock.Random() * (most - least);
}
