import type { SoundClip } from '../Host';
import { Loudness } from './Loudness';
import { ReadRecipe, type Recipe } from './Recipe';
import { AddEcho, AddRoom, Echoes } from './Space';
import { Ring, SampleRate, Tone } from './Tone';

/** No finished sound goes above this (−2 dBFS). */
const peak = 0.79;
/** From here on peaks are bent. */
const knee = 0.6;

/** Longer than so many seconds is music: half the samples a second will do. */
export const Long = 12;

export interface Rendered {
    /** Samples a second. */
    rate: number;
    channels: [left: Float32Array<ArrayBuffer>, right: Float32Array<ArrayBuffer>];
}

/** A recipe's length and loop points, without rendering it. Throws what is wrong with its line and word. */
export function Measure(text: string): Pick<SoundClip, 'duration' | 'loop'> {
    const { count, round, tail, rate } = lengths(ReadRecipe(text));
    const duration = count / rate;
    return round ? { duration, loop: [tail / rate, duration] } : { duration };
}

export function Render(text: string): Rendered {
    const recipe = ReadRecipe(text);
    const { count, round, rate } = lengths(recipe);
    const make = () => new Float32Array(count);
    const channels: Rendered['channels'] = [make(), make()];
    const room = recipe.room[0] ? make() : null;
    const echo = recipe.echo[0] ? make() : null;
    // One layer after another, so that only its own tones are kept: long ones weigh megabytes.
    for (const layer of new Set(recipe.strikes.map((strike) => strike.layer))) {
        const tones = new Map<string, Float32Array[]>();
        for (const strike of recipe.strikes.filter((other) => other.layer === layer)) {
            const key = [strike.pitch, Math.round(Ring(strike) * 1000), strike.bend, strike.touch].join();
            const tone = tones.get(key) ?? Tone(strike, rate);
            tones.set(key, tone);
            const volume = strike.volume * layer.volume;
            for (let at = Math.round(strike.at * rate); at < count; at += round || count) {
                mix(tone, at, volume, layer.pan, channels);
                if (room) add(tone[0], at, volume * (layer.room ?? recipe.room[1]), room);
                if (echo) add(tone[0], at, volume * (layer.echo ?? 1), echo);
            }
        }
    }
    if (echo) AddEcho(echo, recipe.echo, channels, rate);
    if (room) AddRoom(room, recipe.room[0], channels, rate);
    level(channels, recipe.loudness, rate);
    if (!round) fadeEnd(channels, rate / 100);
    return { rate, channels };
}

/**
 * In samples. A sound that loops is written on into its second round, until all that rang at the end of the first
 * rings there too (`tail`): from there on every round is the same, and the jump back cannot be heard.
 */
function lengths(recipe: Recipe) {
    const space = Math.max(recipe.room[0], recipe.echo[0] * Echoes(recipe.echo[1])) * 1.1;
    // The room answers to a sound's strong beginning, so it dies away beside the sound's own fall, not after it.
    const end = Math.max(...recipe.strikes.map((hit) => hit.at + Ring(hit) + Math.max(0, space - hit.layer.fall)));
    const rate = Math.max(end, recipe.round ?? 0) > Long ? SampleRate / 2 : SampleRate;
    if (recipe.round === null) return { count: Math.ceil(end * rate), round: 0, tail: 0, rate };
    const round = Math.round(recipe.round * rate);
    const tail = Math.max(0, Math.ceil(end * rate) - round);
    return { count: round + tail, round, tail, rate };
}

function mix(
    tone: readonly Float32Array[],
    at: number,
    volume: number,
    pan: number,
    channels: readonly Float32Array[],
) {
    const angle = ((pan + 1) * Math.PI) / 4;
    add(tone[0], at, volume * Math.cos(angle), channels[0]);
    add(tone[1] ?? tone[0], at, volume * Math.sin(angle), channels[1]);
}

function add(tone: Float32Array | undefined, at: number, volume: number, sum: Float32Array | undefined) {
    if (!tone || !sum || !volume) return;
    const count = Math.min(tone.length, sum.length - at);
    for (let i = 0; i < count; i++) sum[at + i] = (sum[at + i] ?? 0) + (tone[i] ?? 0) * volume;
}

/** Brings the sound to its loudness: layers need no levels by hand. */
function level(channels: readonly Float32Array[], loudness: number, rate: number) {
    const gain = 10 ** ((loudness - Loudness(channels, rate)) / 20);
    for (const samples of channels) {
        for (let i = 0; i < samples.length; i++) samples[i] = bend((samples[i] ?? 0) * gain);
    }
}

/** Peaks lean against the ceiling. They last a few thousandths of a second: nobody hears that, but all hear a click. */
function bend(sample: number) {
    const over = Math.abs(sample) - knee;
    if (over <= 0) return sample;
    const room = peak - knee;
    return Math.sign(sample) * (knee + (room * over) / (room + over));
}

/** Whatever still murmurs at the end goes out within its last hundredth of a second. */
function fadeEnd(channels: readonly Float32Array[], fade: number) {
    for (const samples of channels) {
        for (let i = Math.max(0, samples.length - fade); i < samples.length; i++) {
            samples[i] = ((samples[i] ?? 0) * (samples.length - 1 - i)) / fade;
        }
    }
}
