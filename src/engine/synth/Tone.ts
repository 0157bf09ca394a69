import { Dice } from './Dice';
import { type Filter, type Layer, type Vowel, Vowels } from './Layer';
import type { Strike } from './Score';

/** Samples a second of what is played. Long pieces are rendered at half of it: see `Long`. */
export const SampleRate = 44100;

/** Samples between two looks at what glides slowly. */
const step = 32;

/** Seconds that a strike can be heard. */
export function Ring({ layer, length }: Strike) {
    return layer.rise + (layer.stay ?? Math.max(0, length - layer.rise)) + layer.fall;
}

/** Renders one strike without its volume and place: one channel, or two when the layer is wide. */
export function Tone(strike: Strike, rate: number): Float32Array[] {
    const { layer, bend, touch } = strike;
    const count = Math.ceil(Ring(strike) * rate);
    const points = strike.pitch === null ? layer.pitch : [strike.pitch];
    const sides = layer.wide ? [-0.5, 0.5] : [0];
    return sides.map((side) => {
        const hertz = glide(points, count, bend * layer.times);
        if (side) spread(hertz, side * layer.wide, rate);
        vibrate(hertz, layer.vibrato, rate);
        // Hits that differ in pitch differ in all that is left to chance.
        const dice = Dice(Math.round(side * 2 + bend * 1000));
        const samples = render[layer.source]({ hertz, dice, layer, touch, rate });
        const open = filterTouch(touch);
        for (const filter of layer.filters) sift(samples, filter, bend * (filter.kind === 'low' ? open : 1), rate);
        if (layer.vowels.length) speak(samples, layer.vowels, bend, rate);
        shape(samples, strike, rate);
        return samples;
    });
}

/** The points one after another over the whole length, evenly in pitch. */
function glide(points: readonly number[], count: number, factor: number) {
    const curve = new Float32Array(count).fill((points[0] ?? 0) * factor);
    if (points.length < 2) return curve;
    for (let i = 0; i < count; i++) curve[i] = pointAt(points, i / count) * factor;
    return curve;
}

function pointAt(points: readonly number[], part: number) {
    const place = part * (points.length - 1);
    const from = points[Math.floor(place)] ?? 0;
    const to = points[Math.floor(place) + 1] ?? from;
    return from * (to / from) ** (place % 1);
}

/**
 * Left and right drift apart and come together again. Two pitches that stay apart would silence each other again and
 * again where one loudspeaker plays both.
 */
function spread(hertz: Float32Array, far: number, rate: number) {
    const swing = 0.8;
    for (let i = 0; i < hertz.length; i++) {
        hertz[i] = (hertz[i] ?? 0) + 0.08 * far * swing * Math.cos((2 * Math.PI * swing * i) / rate);
    }
}

/** The swing grows within the first moments, as a singer's does. */
function vibrate(hertz: Float32Array, [swing, depth]: Layer['vibrato'], rate: number) {
    if (!depth) return;
    for (let i = 0; i < hertz.length; i++) {
        const far = (depth / 12) * Math.min(1, i / (0.35 * rate));
        hertz[i] = (hertz[i] ?? 0) * 2 ** (far * Math.sin((2 * Math.PI * swing * i) / rate));
    }
}

interface Sounding {
    readonly hertz: Float32Array;
    readonly dice: () => number;
    readonly layer: Layer;
    readonly touch: number;
    readonly rate: number;
}
type Source = (sounding: Sounding) => Float32Array;

/** A source from its wave: `phase` runs from 0 to 1, `by` in one sample. */
const wave =
    (at: (phase: number, by: number) => number): Source =>
    ({ hertz, rate }) => {
        let phase = 0;
        return hertz.map((pitch) => {
            const by = pitch / rate;
            phase = (phase + by) % 1;
            return at(phase, by);
        });
    };

/** Rounds the jump of a wave off, which would otherwise ring at false pitches. */
function edge(phase: number, by: number) {
    if (phase < by) return 2 * (phase / by) - (phase / by) ** 2 - 1;
    if (phase > 1 - by) return ((phase - 1) / by) ** 2 + 2 * ((phase - 1) / by) + 1;
    return 0;
}

const saw = (phase: number, by: number) => 2 * phase - 1 - edge(phase, by);

/** Noise that is equally loud in every octave at any rate: fewer samples a second share its strength. */
const hiss = (dice: () => number, rate: number) => (dice() * 2 - 1) * Math.sqrt(rate / SampleRate);

/** Overtones of struck things: factor of the pitch, strength, and how much sooner than the lowest each dies. */
const struck =
    (...overtones: readonly (readonly [factor: number, strength: number, sooner: number])[]): Source =>
    ({ hertz, dice, layer: { fall }, touch, rate }) => {
        const samples = new Float32Array(hertz.length);
        const blow = 0.0015 * rate;
        for (let i = 0; i < Math.min(samples.length, blow * 4); i++) {
            samples[i] = hiss(dice, rate) * 0.7 * touch * Math.exp(-i / blow);
        }
        for (const [factor, strength, sooner] of overtones) {
            if ((hertz[0] ?? 0) * factor > Math.min(16000, rate * 0.45)) continue;
            const fade = 0.001 ** (sooner / (fall * rate));
            let volume = strength * (sooner ? touch * (0.6 + 0.8 * dice()) : 1);
            let phase = 0;
            for (let i = 0; i < samples.length && volume > 0.0003; i++) {
                phase += (2 * Math.PI * factor * (hertz[i] ?? 0)) / rate;
                samples[i] = (samples[i] ?? 0) + Math.sin(phase) * volume;
                volume *= fade;
            }
        }
        return samples;
    };

const render: Readonly<Record<Layer['source'], Source>> = {
    saw: wave(saw),
    square: wave((phase, by) => saw(phase, by) - saw((phase + 0.5) % 1, by)),
    triangle: wave((phase) => 4 * Math.abs(((phase + 0.75) % 1) - 0.5) - 1),
    sine: ({ hertz, layer, touch, rate }) => {
        const [ratio, depth] = layer.fm;
        let phase = 0;
        let bend = depth * touch;
        const fade = Math.exp(-4 / ((layer.rise + layer.fall) * rate));
        return hertz.map((pitch) => {
            phase += (2 * Math.PI * pitch) / rate;
            if (!depth) return Math.sin(phase);
            bend *= fade;
            return Math.sin(phase + bend * Math.sin(phase * ratio));
        });
    },
    wood: struck([1, 1, 0], [1.58, 0.7, 1], [2.41, 0.6, 1.6], [3.9, 0.45, 2.5], [5.8, 0.4, 4], [8.7, 0.3, 7]),
    metal: struck([1, 1, 0], [1.48, 0.6, 0.2], [2.32, 0.7, 0.4], [3.17, 0.5, 0.7], [4.55, 0.5, 1], [6.2, 0.4, 1.6]),
    glass: struck([1, 1, 0], [2.32, 0.5, 0.7], [4.25, 0.35, 1.5], [6.63, 0.25, 3], [9.38, 0.15, 5]),
    noise: ({ hertz, dice, rate }) => hertz.map(() => hiss(dice, rate)),
    /** Single crackles of uneven strength, so many a second. */
    grains: ({ hertz, dice, rate }) =>
        hertz.map((often) => (dice() * rate < often ? ((dice() * 2 - 1) * 4 * rate) / SampleRate : 0)),
    /** A string: a burst of noise that runs round and loses its edge, as much of it at any rate. */
    pluck: ({ hertz, dice, rate }) => {
        const blur = (1 - Math.sqrt(1 - (rate / SampleRate) ** 2)) / 2;
        const length = rate / (hertz[0] || 1) - blur;
        const whole = Math.floor(length);
        const part = length - whole;
        const string = new Float32Array(hertz.length);
        // What does not swing would stay behind in the string and push the whole sound aside.
        const pull = Float32Array.from({ length: whole }, () => dice() * 2 - 1);
        const rest = pull.reduce((sum, now) => sum + now, 0) / whole;
        const back = (i: number) => (i < 0 ? 0 : (string[i] ?? 0));
        for (let i = 0; i < string.length; i++) {
            const now = back(i - whole) * (1 - part) + back(i - whole - 1) * part;
            const before = back(i - whole - 1) * (1 - part) + back(i - whole - 2) * part;
            string[i] = i < whole ? (pull[i] ?? 0) - rest : (now * (1 - blur) + before * blur) * 0.997;
        }
        return string;
    },
};

function sift(samples: Float32Array, { kind, hertz, narrow }: Filter, bend: number, rate: number) {
    const damping = 1 / narrow;
    let low = 0;
    let band = 0;
    let g = 0;
    let scale = 0;
    for (let i = 0; i < samples.length; i++) {
        if (i % step === 0 && (i === 0 || hertz.length > 1)) {
            const cut = Math.min(pointAt(hertz, i / samples.length) * bend, rate * 0.45);
            g = Math.tan((Math.PI * cut) / rate);
            scale = 1 / (1 + g * (g + damping));
        }
        const input = samples[i] ?? 0;
        const high = (input - low - (g + damping) * band) * scale;
        const middle = band + g * high;
        const deep = low + g * middle;
        band = middle + g * high;
        low = deep + g * middle;
        samples[i] = kind === 'low' ? deep : kind === 'high' ? high : middle * damping;
    }
}

/** Soft notes are darker. */
const filterTouch = (touch: number) => touch ** 0.6;

/** A throat's buzz becomes a vowel: four parts of it ring, each higher one more softly. */
function speak(samples: Float32Array, vowels: readonly Vowel[], bend: number, rate: number) {
    const throat = samples.slice();
    samples.fill(0);
    for (const [part, strength] of [1, 0.6, 0.35, 0.2].entries()) {
        const ringing = throat.slice();
        const hertz = vowels.map((vowel) => Vowels[vowel][part] ?? 0);
        sift(ringing, { kind: 'band', hertz, narrow: 5 }, bend, rate);
        for (let i = 0; i < samples.length; i++) samples[i] = (samples[i] ?? 0) + (ringing[i] ?? 0) * strength;
    }
}

/** Rises softly, stays, and falls as a struck thing does; ends in true silence. */
function shape(samples: Float32Array, strike: Strike, rate: number) {
    const { rise, fall, tremble } = strike.layer;
    const [often, depth] = tremble;
    const rising = rise * rate;
    const falling = fall * rate;
    const top = samples.length - falling;
    const fade = Math.exp(Math.log(0.001) / falling);
    let left = 1;
    for (let i = 0; i < samples.length; i++) {
        let volume = 1;
        if (i < rising) volume = 0.5 - 0.5 * Math.cos((Math.PI * i) / rising);
        if (i > top) {
            left *= fade;
            volume *= (left - 0.001) / 0.999;
        }
        if (depth) volume *= 1 - depth * (0.5 + 0.5 * Math.sin((2 * Math.PI * often * i) / rate));
        samples[i] = (samples[i] ?? 0) * volume;
    }
}
