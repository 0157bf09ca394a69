import { Component } from '../../engine/Component';
import type { DisplayNode } from '../../engine/DisplayNode';
import { host } from '../../engine/Engine';

interface Bar {
    readonly node: DisplayNode;
    /** How far above its rest it climbs, and how long that and the way back take. */
    readonly peak: number;
    readonly time: number;
}

/** A row of bars that rise and fall as if they heard the sound. Who plays it starts and stops them. */
export class UIAudioWaveAnim extends Component {
    protected _maxValue = 200;
    protected _minValue = 20;
    /** Seconds until each bar finds another height. */
    protected _duration = 0.5;

    private _bars: readonly Bar[] = [];
    private _isPlaying = false;
    private _time = 0;

    Play() {
        if (this._isPlaying) return;
        this._isPlaying = true;
        this._time = 0;
    }

    Stop() {
        if (!this._isPlaying) return;
        this._isPlaying = false;
        this.Rest();
    }

    override OnEnable() {
        this._time = 0;
        this.ChoosePeaks();
        this.Rest();
    }

    override Update(seconds: number) {
        if (!this._isPlaying) return;
        this._time += seconds;
        if (this._time > this._duration) {
            this._time %= this._duration;
            this.ChoosePeaks();
        }
        for (const { node, peak, time } of this._bars) {
            const way = peak > 0 ? Math.min(1, this._time / time) : 1;
            node.Height = this._minValue + peak * (1 - Math.abs(2 * way - 1));
        }
    }

    private ChoosePeaks() {
        const span = this._maxValue - this._minValue;
        this._bars = this.Node.Children.map((node) => {
            const share = host.clock.Random();
            return { node, peak: share * span, time: share * this._duration };
        });
    }

    private Rest() {
        for (const { node } of this._bars) node.Height = this._minValue;
    }
}
