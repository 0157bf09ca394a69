import type { DisplayNode } from '../engine/DisplayNode';
import { Tween } from '../engine/Tween';

export enum EShakeDirection {
    Reset = 0,
    Left = 1,
    Right = 2,
    Top = 3,
    Bottom = 4,
}

const ways: Readonly<Record<EShakeDirection, readonly [x: number, y: number]>> = {
    [EShakeDirection.Reset]: [0, 0],
    [EShakeDirection.Left]: [-1, 0],
    [EShakeDirection.Right]: [1, 0],
    [EShakeDirection.Top]: [0, 1],
    [EShakeDirection.Bottom]: [0, -1],
};

/** A shaker for a node that refuses, begs or trembles, around the place where it stands now. */
export function ShakeNode(node: DisplayNode) {
    return new Shaker(node);
}

/** Shakes in bursts: each goes through the directions three times. */
export class Shaker {
    private readonly _x: number;
    private readonly _y: number;
    private _time = 0.05;
    private _offset = 5;
    private _times = 1;
    private _interval = 0;
    private _directions = [
        EShakeDirection.Top,
        EShakeDirection.Right,
        EShakeDirection.Left,
        EShakeDirection.Bottom,
        EShakeDirection.Reset,
    ];
    private _completed = () => {};
    private _bursts = 0;
    private _tween: Tween | null = null;

    constructor(private readonly _node: DisplayNode) {
        this._x = _node.X;
        this._y = _node.Y;
    }

    /** Seconds for one move. */
    SetTime(seconds: number) {
        this._time = seconds;
        return this;
    }

    SetOffset(units: number) {
        this._offset = units;
        return this;
    }

    /** How many bursts, and the seconds between them; -1 shakes until it is stopped. */
    SetLoop(times: number, interval = 0) {
        this._times = times;
        this._interval = interval;
        return this;
    }

    SetShakeDirection(...directions: EShakeDirection[]) {
        this._directions = directions;
        return this;
    }

    /** Called when the last burst has ended. */
    OnCompleted(callback: () => void, owner?: object) {
        this._completed = () => callback.call(owner);
        return this;
    }

    /** Once it has started, also when it has come to its end, only `Stop` makes it ready for another time. */
    Start(delay = 0) {
        if (this._tween) return;
        this._bursts = 0;
        this.Burst(delay);
    }

    /** Puts the node back. */
    Stop(callCompleted = false) {
        if (!this._tween) return;
        this._tween.Stop();
        this._tween = null;
        this._node.MoveTo(this._x, this._y);
        if (callCompleted) this._completed();
    }

    private Burst(delay: number) {
        this._bursts++;
        const moves = new Tween(this._node);
        for (const direction of this._directions) {
            const [x, y] = ways[direction];
            const seconds = direction === EShakeDirection.Reset ? 0 : this._time;
            moves.To(seconds, { X: this._x + x * this._offset, Y: this._y + y * this._offset });
        }
        this._tween = new Tween(this._node)
            .Delay(delay)
            .Together(moves.Repeat(3))
            .Call(() => this.OnBurstEnd())
            .Start();
    }

    private OnBurstEnd() {
        if (this._bursts === this._times) this._completed();
        else this.Burst(this._interval);
    }
}
