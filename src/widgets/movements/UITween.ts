import { Component } from '../../engine/Component';
import type { DisplayNode } from '../../engine/DisplayNode';
import type { EaseName } from '../../engine/Easing';
import { Tween } from '../../engine/Tween';

/** Moves its node in one way, pass after pass, whenever the node is shown or a screen says `Play`. */
export abstract class UITween extends Component {
    /** Seconds for one way. */
    protected _duration = 2;
    protected _ease: EaseName | '' = 'linear';
    protected _playOnEnable = true;
    /** 0: without end. */
    protected _loopTimes = 1;
    /** Seconds between two passes. */
    protected _loopInterval = 0;
    private _tween: Tween | null = null;

    Play() {
        this._tween?.Stop();
        this.InitTween();
        this.Pass(this._loopTimes);
    }

    override OnEnable() {
        if (this._playOnEnable) this.Play();
    }

    override OnDisable() {
        this._tween?.Stop();
    }

    /** Puts the node where each pass begins. */
    protected abstract InitTween(): void;
    /** One pass, not yet started. */
    protected abstract GetTween(): Tween<DisplayNode>;

    private Pass(left: number) {
        const next = () => {
            if (left === 1) return;
            this.InitTween();
            if (this._loopInterval > 0) this.Wait(left - 1);
            else this.Pass(left - 1);
        };
        this._tween = this.GetTween().Call(next).Start();
    }

    private Wait(left: number) {
        this._tween = new Tween(this.Node)
            .Delay(this._loopInterval)
            .Call(() => this.Pass(left))
            .Start();
    }
}
