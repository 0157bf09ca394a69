import type { Clock } from '../engine/Clock';
import type { PlayOptions, SoundClip, Voice } from '../engine/Host';
import { SilentVoice } from '../engine/headless/SilentSound';

/** Seconds in which a volume changes, so that it doesn't click. */
const ramp = 0.012;
/** Seconds in which music comes in that was not ready, or not allowed, when it began. */
const entry = 0.6;

/** One playing: a silent voice that keeps the place and the end, and the sound that follows it. */
export class WebVoice implements Voice {
    private readonly _silent: SilentVoice;
    private _source: AudioBufferSourceNode | null = null;
    private _gain: GainNode | null = null;
    /** Where in the clip the sound would be at the context's beginning. */
    private _zero = 0;

    /** `sound` asks for this voice to be heard from where it is. */
    constructor(
        private readonly _clock: Clock,
        readonly clip: SoundClip,
        readonly recipe: string,
        private readonly _options: PlayOptions,
        private readonly _sound: () => void,
    ) {
        const { volume, loop, at, ended } = _options;
        this._silent = new SilentVoice(_clock, clip, volume, loop, () => ended?.());
        if (at !== undefined) this._silent.time = (_clock.Elapsed - at) / 1000;
    }

    get IsPlaying() {
        return this._silent.state === 'playing';
    }

    get IsOver() {
        return this._silent.state === 'ended' || this._silent.state === 'stopped';
    }

    /** The clock's time at which it began, were it never paused or moved; null when it needs no company. */
    get Began() {
        return this._options.at === undefined ? null : Math.round(this._clock.Elapsed - this.time * 1000);
    }

    get volume() {
        return this._silent.volume;
    }

    set volume(volume: number) {
        this._silent.volume = volume;
        if (!this._gain) return;
        const now = this._gain.context.currentTime;
        this._gain.gain.cancelScheduledValues(now);
        this._gain.gain.setTargetAtTime(volume, now, ramp / 3);
    }

    get time() {
        return this._silent.time;
    }

    set time(seconds: number) {
        this._silent.time = seconds;
        if (this.IsPlaying) this._sound();
    }

    get heard() {
        const context = this._source?.context;
        if (!context || !(context instanceof AudioContext) || context.state !== 'running') return undefined;
        // Not every browser reports it.
        const latency = context.outputLatency || 0;
        return this._zero + context.currentTime - latency;
    }

    Pause() {
        this._silent.Pause();
        this.Silence();
    }

    Resume() {
        if (this._silent.state !== 'paused') return;
        this._silent.Resume();
        this._sound();
    }

    Stop() {
        this._silent.Stop();
        this.Silence();
    }

    /** Begins to be heard at `when` on the context's clock, from `place` seconds in the clip. */
    Start(context: AudioContext, buffer: AudioBuffer, when: number, place: number) {
        this.Silence();
        const { loop, volume } = this._silent;
        if (!loop && place >= this.clip.duration) return;
        const gain = context.createGain();
        gain.gain.setValueAtTime(place > 0 ? 0 : volume, when);
        if (place > 0) gain.gain.setTargetAtTime(volume, when, (loop ? entry : ramp) / 3);
        const source = context.createBufferSource();
        source.buffer = buffer;
        source.loop = loop !== null;
        if (loop) [source.loopStart, source.loopEnd] = loop;
        source.connect(gain).connect(context.destination);
        source.start(when, place);
        this._source = source;
        this._zero = place - when;
        this._gain = gain;
    }

    private Silence() {
        if (!this._source || !this._gain) return;
        const now = this._gain.context.currentTime;
        this._gain.gain.cancelScheduledValues(now);
        this._gain.gain.setTargetAtTime(0, now, ramp / 3);
        this._source.stop(now + ramp * 2);
        this._source = null;
        this._gain = null;
    }
}
