import type { Clock } from '../engine/Clock';
import type { Emitter } from '../engine/Emitter';
import type { SoundClip, SoundPort, SystemEvents, Voice } from '../engine/Host';
import { SilentVoice } from '../engine/headless/SilentSound';
import { Measure } from '../engine/synth/Synth';
import { SampleRate } from '../engine/synth/Tone';
import { SoundRenderer } from './SoundRenderer';

/** Seconds in which a volume changes, so that it doesn't click. */
const ramp = 0.012;
/** Seconds ahead at which voices that belong together start, so that none is late. */
const lead = 0.03;

interface PlayOptions {
    volume: number;
    loop: boolean;
    at?: number;
    ended?: () => void;
}

/**
 * Sound in a browser. The game's clock says where each voice is; what can be heard follows it. So a voice runs on while
 * its sound is still being rendered, and before the first touch, until which browsers stay mute.
 */
export class WebSound implements SoundPort {
    private readonly _renderer = new SoundRenderer((recipe) => this.Sound((voice) => voice.recipe === recipe));
    private readonly _recipes = new WeakMap<SoundClip, string>();
    private readonly _voices = new Set<WebVoice>();
    private _context: AudioContext | null = null;
    private _hidden = false;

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
                this._renderer.Add(recipe);
                done(null, clip);
            } catch (error) {
                done(new Error(`${path}: ${error instanceof Error ? error.message : error}`), null);
            }
        });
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
        if (recipe !== undefined) this._renderer.Forget(recipe);
    }

    /** Browsers allow sound only from within a touch or a key. */
    private Unlock() {
        if (this._context?.state === 'running' || navigator.userActivation?.isActive === false) return;
        if (!this._context) {
            const context = new AudioContext({ sampleRate: SampleRate });
            context.addEventListener('statechange', () => this.Sound(() => true));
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
                const buffer = this._renderer.Get(voice.recipe);
                if (buffer && context?.state === 'running') voice.Start(context, buffer, this.Zero(context, voice));
            }
        }
    }
}
