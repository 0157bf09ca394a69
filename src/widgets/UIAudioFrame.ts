import { Component } from '../engine/Component';
import type { DisplayNode } from '../engine/DisplayNode';

/** Shows how far a recording has played: a playhead crosses the track. Who plays the sound starts and stops it. */
export class UIAudioFrame extends Component {
    /** The track. */
    protected _frame: DisplayNode | null = null;
    /** The playhead; its place is measured from the track's middle. */
    protected _handler: DisplayNode | null = null;
    /** Seconds for the whole way. */
    protected _duration = 1;
    private _isPlaying = false;
    private _time = 0;

    get IsPlaying() {
        return this._isPlaying;
    }

    get Duration() {
        return this._duration;
    }

    set Duration(seconds: number) {
        this._duration = seconds;
    }

    Play() {
        if (this._isPlaying) return;
        this._time = 0;
        this.Switch(true);
        this.Update(0);
    }

    Stop() {
        if (this._isPlaying) this.Switch(false);
    }

    override Update(seconds: number) {
        const { _frame: frame, _handler: handler } = this;
        if (!this._isPlaying || !frame || !handler) return;
        this._time += seconds;
        const part = Math.min(1, this._time / this._duration);
        handler.X = (frame.Width - handler.Width) * (part - 0.5);
        if (part === 1) this.Stop();
    }

    private Switch(isPlaying: boolean) {
        this._isPlaying = isPlaying;
        if (this._handler) this._handler.Active = isPlaying;
    }
}
