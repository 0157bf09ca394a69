import { ToError } from '../core/ToError';
import type { Clock } from '../engine/Clock';
import type { Emitter } from '../engine/Emitter';
import type { PlayOptions, SoundClip, SoundPort, SystemEvents } from '../engine/Host';
import { Long, Measure } from '../engine/synth/Synth';
import { SampleRate } from '../engine/synth/Tone';
import { SoundRenderer } from './SoundRenderer';
import { WebVoice } from './WebVoice';

/** Seconds ahead at which voices that run together start, so that none of them is late. */
const lead = 0.03;

/**
 * Sound in a browser. The game's clock says where each voice is; what can be heard follows it. So a voice runs on while
 * its sound is still being rendered, and before the first touch, until which browsers stay mute.
 */
export class WebSound implements SoundPort {
    private readonly _effects = new SoundRenderer((recipe) => this.OnReady(recipe));
    /** Apart, so that no tap waits for a minute of music. Two or three pieces are kept. */
    private readonly _music = new SoundRenderer((recipe) => this.OnReady(recipe), 48);
    private readonly _recipes = new WeakMap<SoundClip, string>();
    private readonly _voices = new Set<WebVoice>();
    private _context: AudioContext | null = null;
    private _hidden = false;
    /** When the latest of the voices that run together began: on the game's clock, and on the context's. */
    private _together = { began: Number.NaN, zero: 0 };

    constructor(
        private readonly _clock: Clock,
        events: Emitter<SystemEvents>,
    ) {
        for (const gesture of ['pointerdown', 'pointerup', 'keydown']) {
            window.addEventListener(gesture, () => this.Unlock(), { capture: true, passive: true });
        }
        events.On('hide', () => {
            this._hidden = true;
            void this._context?.suspend();
        });
        events.On('show', () => {
            this._hidden = false;
            void this._context?.resume();
        });
    }

    /** Answers as soon as the length is known; the rendering goes on beside the game. */
    Prepare(path: string, recipe: string, done: (error: Error | null, clip: SoundClip | null) => void) {
        this._clock.After(0, () => {
            try {
                const clip = { path, ...Measure(recipe) };
                this._recipes.set(clip, recipe);
                this.RendererOf(clip).Add(recipe);
                done(null, clip);
            } catch (error) {
                done(new Error(`${path}: ${ToError(error).message}`), null);
            }
        });
    }

    Await(clip: SoundClip, done: () => void) {
        this.RendererOf(clip).Await(this._recipes.get(clip) ?? '', () => this._clock.After(0, done));
    }

    Play(clip: SoundClip, options: PlayOptions) {
        const recipe = this._recipes.get(clip) ?? '';
        const voice = new WebVoice(this._clock, clip, recipe, options, () => this.Sound((other) => other === voice));
        this._voices.add(voice);
        this.Sound((other) => other === voice);
        return voice;
    }

    Release(clip: SoundClip) {
        const recipe = this._recipes.get(clip);
        if (recipe !== undefined) this.RendererOf(clip).Forget(recipe);
    }

    private RendererOf(clip: SoundClip) {
        return clip.duration > Long ? this._music : this._effects;
    }

    private OnReady(recipe: string) {
        this.Sound((voice) => voice.recipe === recipe);
    }

    /** Browsers allow sound only from within a touch or a key. */
    private Unlock() {
        if (this._context?.state === 'running' || navigator.userActivation?.isActive === false) return;
        if (typeof AudioContext === 'undefined') return;
        if (!this._context) {
            const context = new AudioContext({ sampleRate: SampleRate });
            context.addEventListener('statechange', () => {
                this._together.began = Number.NaN;
                this.Sound(() => true);
            });
            this._context = context;
        }
        if (!this._hidden) void this._context.resume();
    }

    /** Lets the chosen voices be heard from where they are. */
    private Sound(chosen: (voice: WebVoice) => boolean) {
        const context = this._context;
        for (const voice of this._voices) {
            if (voice.IsOver) this._voices.delete(voice);
            else if (chosen(voice) && voice.IsPlaying) {
                const buffer = this.RendererOf(voice.clip).Get(voice.recipe);
                if (buffer && context?.state === 'running') this.Start(context, voice, buffer);
            }
        }
    }

    private Start(context: AudioContext, voice: WebVoice, buffer: AudioBuffer) {
        const began = voice.Began;
        if (began === null) return voice.Start(context, buffer, context.currentTime, voice.time);
        const soon = Math.ceil((context.currentTime + lead) * SampleRate) / SampleRate;
        if (began !== this._together.began) this._together = { began, zero: soon - voice.time };
        voice.Start(context, buffer, soon, soon - this._together.zero);
    }
}
