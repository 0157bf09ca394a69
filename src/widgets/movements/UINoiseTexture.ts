import type { SpriteFrame } from '../../engine/assets/Asset';
import { host } from '../../engine/Engine';
import { Torn } from '../../engine/Torn';
import { UISprite } from '../pictures/UISprite';

/** Seconds for which the picture is torn in one way. */
const Interval = 0.06;

/** A picture that can be disturbed like a bad reception. */
export class UINoiseTexture extends UISprite {
    private _torn?: Torn;
    private _playing = false;
    private _wait = 0;

    get playing() {
        return this._playing;
    }

    /** Disturbs the given picture, or the one that it shows. */
    play(frame: SpriteFrame | null = this.Frame) {
        if (this._playing || !frame) return;
        this.Frame = frame;
        this._playing = true;
        this._wait = 0;
    }

    stop() {
        this._playing = false;
        if (this._torn) this._torn.Strength = 0;
    }

    override Update(seconds: number) {
        this._wait -= seconds;
        if (!this._playing || this._wait > 0) return;
        this._wait = Interval;
        this._torn ??= this.Node.AddComponent(Torn);
        this._torn.Seed = host.clock.Random();
        this._torn.Strength = 0.2 + 0.6 * host.clock.Random();
    }
}
