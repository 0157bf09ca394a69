import { WebSound } from '../src/browser/WebSound';
import { Clock } from '../src/engine/Clock';
import { Emitter } from '../src/engine/Emitter';
import type { SoundClip, SystemEvents } from '../src/engine/Host';

/** Runs in the page of `WebSound.test.ts`: the browser's sound on true time, with an ear at the loudspeaker. */

const ears = new WeakMap<BaseAudioContext, AnalyserNode>();
let ear: AnalyserNode | undefined;
const loudspeaker = Object.getOwnPropertyDescriptor(BaseAudioContext.prototype, 'destination')?.get;
Object.defineProperty(BaseAudioContext.prototype, 'destination', {
    get(this: BaseAudioContext) {
        ear = ears.get(this) ?? new AnalyserNode(this, { fftSize: 4096 });
        if (!ears.has(this)) ear.connect(loudspeaker?.call(this));
        ears.set(this, ear);
        return ear;
    },
});

const clock = new Clock();
const events = new Emitter<SystemEvents>();
const sound = new WebSound(clock, events);
let last = performance.now();
let hidden = false;
events.On('hide', () => {
    hidden = true;
});
events.On('show', () => {
    hidden = false;
});
function frame(now: number) {
    if (!hidden) clock.Step(now - last);
    last = now;
    requestAnimationFrame(frame);
}
requestAnimationFrame(frame);

/** What the loudspeaker gave in the last tenth of a second. */
function hear() {
    const samples = new Float32Array(4096);
    ear?.getFloatTimeDomainData(samples);
    const crossings = samples.filter((sample, i) => i > 0 && sample > 0 && (samples[i - 1] ?? 0) <= 0).length;
    const level = Math.max(...samples.map(Math.abs));
    return { level, hertz: level > 0.001 ? Math.round((crossings * 44100) / 4096) : 0 };
}

Object.assign(window, {
    clock,
    events,
    sound,
    hear,
    prepare: (recipe: string) =>
        new Promise<SoundClip | null>((done) => sound.Prepare('test', recipe, (_, clip) => done(clip))),
    wait: (ms: number) => new Promise((done) => setTimeout(done, ms)),
});
