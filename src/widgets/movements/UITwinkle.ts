import type { Pending } from '../../engine/Clock';
import { Component } from '../../engine/Component';
import type { DisplayNode } from '../../engine/DisplayNode';
import { host } from '../../engine/Engine';

/** Faster than three times a second nothing may flash: some people fall ill of it. */
const Shortest = 167;

/** Lets something come and go. */
export class UITwinkle extends Component {
    protected _target: DisplayNode | null = null;
    /** Milliseconds for which it is seen, and then is not. */
    protected _interval = 200;
    protected _playOnEnable = true;
    private _next: Pending | null = null;

    /** Goes on if it does already. */
    Twinkle() {
        this._next ??= host.clock.After(Math.max(Shortest, this._interval), () => {
            this._next = null;
            if (this._target) this._target.Active = !this._target.Active;
            this.Twinkle();
        });
    }

    /** What is gone at that moment stays so. */
    StopTwinkle() {
        this._next?.Cancel();
        this._next = null;
    }

    InTwinkle() {
        return this._next !== null;
    }

    override OnEnable() {
        if (this._playOnEnable) this.Twinkle();
    }

    override OnDisable() {
        this.StopTwinkle();
    }
}
