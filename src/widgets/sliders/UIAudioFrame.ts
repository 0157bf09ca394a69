import { Component } from '../../engine/Component';
import type { DisplayNode } from '../../engine/DisplayNode';
import { Tween } from '../../engine/Tween';

/** Shows how far a recording has played: a playhead crosses the track. Who plays the sound starts and stops it. */
export class UIAudioFrame extends Component {
    /** The track. */
    protected _frame: DisplayNode | null = null;
    /** The playhead; its place is measured from the track's middle. */
    protected _handler: DisplayNode | null = null;
    /** Seconds for the whole way. */
    protected _duration = 1;
    private _run: Tween | null = null;

    get IsPlaying() {
        return this._run !== null;
    }

    get Duration() {
        return this._duration;
    }

    set Duration(seconds: number) {
        this._duration = seconds;
    }

    Play() {
        const { _frame: frame, _handler: handler } = this;
        if (this._run || !frame || !handler) return;
        const end = (frame.Width - handler.Width) / 2;
        handler.Active = true;
        handler.X = -end;
        this._run = new Tween(handler)
            .To(this._duration, { X: end })
            .Call(() => this.Stop())
            .Start();
    }

    Stop() {
        if (!this._run || !this._handler) return;
        this._run.Stop();
        this._run = null;
        this._handler.Active = false;
    }
}
