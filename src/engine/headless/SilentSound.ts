import type { Clock, Pending } from '../Clock';
import type { LoopPoints, PlayOptions, SoundClip, SoundPort, Voice } from '../Host';
import { Measure } from '../synth/Synth';

/** A voice that nobody hears, and that a test can ask what it is doing. */
export class SilentVoice implements Voice {
    private _startedAt = 0;
    private _from = 0;
    private _end: Pending | null = null;
    state: 'playing' | 'paused' | 'stopped' | 'ended' = 'paused';
    readonly loop: LoopPoints | null;

    constructor(
        private readonly _clock: Clock,
        readonly clip: SoundClip,
        public volume: number,
        loop: boolean | LoopPoints,
        private readonly _ended: () => void,
    ) {
        this.loop = loop === true ? (clip.loop ?? [0, clip.duration]) : loop || null;
        this.Resume();
    }

    get time() {
        const time =
            this.state === 'playing' ? this._from + (this._clock.Elapsed - this._startedAt) / 1000 : this._from;
        if (!this.loop) return Math.min(time, this.clip.duration);
        const [start, end] = this.loop;
        return time < end ? time : start + ((time - start) % (end - start));
    }

    get heard() {
        return this.state === 'playing' ? this.time : undefined;
    }

    set time(seconds: number) {
        this._from = seconds;
        this._startedAt = this._clock.Elapsed;
        if (this.state === 'playing') this.WaitForEnd();
    }

    Pause() {
        if (this.state !== 'playing') return;
        this._from = this.time;
        this.state = 'paused';
        this._end?.Cancel();
    }

    Resume() {
        if (this.state !== 'paused') return;
        this.state = 'playing';
        this._startedAt = this._clock.Elapsed;
        this.WaitForEnd();
    }

    Stop() {
        this._end?.Cancel();
        this.state = 'stopped';
    }

    private WaitForEnd() {
        this._end?.Cancel();
        if (this.loop) return;
        this._end = this._clock.After((this.clip.duration - this._from) * 1000, () => {
            this._from = this.clip.duration;
            this.state = 'ended';
            this._ended();
        });
    }
}

/** By recipe: tests begin the game hundreds of times. */
const lengths = new Map<string, ReturnType<typeof Measure>>();

/** Sound without a loudspeaker: true lengths and ends, and a record of what was played. */
export class SilentSound implements SoundPort {
    readonly voices: SilentVoice[] = [];

    constructor(private readonly _clock: Clock) {}

    Prepare(path: string, recipe: string, done: (error: Error | null, clip: SoundClip | null) => void) {
        this._clock.After(0, () => {
            try {
                const measured = lengths.get(recipe) ?? Measure(recipe);
                lengths.set(recipe, measured);
                done(null, { path, ...measured });
            } catch (error) {
                done(error instanceof Error ? error : new Error(String(error)), null);
            }
        });
    }

    Await(_clip: SoundClip, done: () => void) {
        this._clock.After(0, done);
    }

    Play(clip: SoundClip, options: PlayOptions) {
        const voice = new SilentVoice(this._clock, clip, options.volume, options.loop, () => options.ended?.());
        if (options.at !== undefined) voice.time = (this._clock.Elapsed - options.at) / 1000;
        this.voices.push(voice);
        return voice;
    }

    Release() {}
}
