import { AudioDefine } from '#numbers';
import { GameAudioMgr } from '../../audio/GameAudioMgr';
import { Component } from '../../engine/Component';
import { host } from '../../engine/Engine';
import { UIAnimation } from './UIAnimation';

/** A lamp with a loose contact: plays an animation every now and then, with a crackle. */
export class LightBlink extends Component {
    /** Its default clip is played. */
    protected _animation: UIAnimation | null = null;
    /** The shortest and the longest pause, in seconds. */
    protected _intervalRange: [number, number] = [1, 3];
    /** Seconds to the next blink. */
    private _wait = Number.POSITIVE_INFINITY;

    override OnEnable() {
        this._animation?.Node.On(UIAnimation.EventFinished, this.Schedule, this);
        this.Schedule();
    }

    override OnDisable() {
        this._animation?.Node.Off(UIAnimation.EventFinished, this.Schedule, this);
    }

    override Update(seconds: number) {
        this._wait -= seconds;
        if (this._wait > 0) return;
        this._wait = Number.POSITIVE_INFINITY;
        if (this._animation?.IsPlaying) return;
        this._animation?.Play();
        GameAudioMgr.Instance.PlaySound(AudioDefine.AUDIO_201);
    }

    private Schedule() {
        const [shortest, longest] = this._intervalRange;
        this._wait = shortest + host.clock.Random() * (longest - shortest);
    }
}
