import { Component } from '../../engine/Component';
import { ShowOnly } from '../Choice';

/** A flip book: shows its children one after the other, again and again. */
export class UIFrameAnimation extends Component {
    protected _playOnEnable = false;
    /** Seconds for each picture; 0 turns one over in every frame. */
    protected _intervalTime = 0;
    private _playing = false;
    private _next = 0;
    private _passed = 0;

    /** Begins with the first picture; one that plays is left to play. */
    Play() {
        if (this._playing) return;
        this._playing = true;
        this._next = 0;
    }

    Pause() {
        this._playing = false;
    }

    Stop() {
        this._playing = false;
    }

    /** Goes on where it was. */
    Resume() {
        this._playing = true;
    }

    override OnEnable() {
        if (this._playOnEnable) this.Play();
    }

    override Update(seconds: number) {
        const pictures = this.Node.Children;
        if (!this._playing || !pictures.length) return;
        this._passed += seconds;
        if (this._passed < this._intervalTime) return;
        this._passed -= this._intervalTime;
        ShowOnly(pictures, this._next);
        this._next = (this._next + 1) % pictures.length;
    }
}
