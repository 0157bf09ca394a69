import type { Layer } from './Layer';
import { Chord, Hertz } from './Notes';
import type { Words } from './Words';

/** One sounding of one layer. */
export interface Strike {
    layer: Layer;
    /** Seconds from the start. */
    at: number;
    /** Hertz; null when the layer has its own pitch, or none. */
    pitch: number | null;
    /** Its place in the chord, from below. */
    string: number;
    /** Seconds that the note is written for. */
    length: number;
    volume: number;
    /** How hard it is struck, as written: soft notes are darker, too. */
    touch: number;
    /** Factor on its pitch and its filters. */
    bend: number;
}

/** Times and lengths in bars. */
interface Line {
    bars: number;
    strikes: Strike[];
}

export interface Pace {
    /** Seconds of one bar. */
    bar: number;
    beats: number;
    /** How much of a beat later than its middle the middle is played. */
    swing: number;
}

/** The written music: instruments, parts of a few bars, and the order in which the parts are played. */
export class Score {
    private readonly _instruments = new Map<string, Layer[]>();
    private readonly _parts = new Map<string, Map<string, Line>>();
    private _part = 'all';
    private _order: string[] | null = null;

    get Empty() {
        return this._parts.size === 0;
    }

    /** Naming an instrument again adds a layer to it. */
    AddInstrument(name: string, layer: Layer) {
        const layers = this._instruments.get(name);
        if (layers) layers.push(layer);
        else this._instruments.set(name, [layer]);
    }

    BeginPart(words: Words) {
        this._part = words.Take("a part's name");
    }

    Order(words: Words) {
        const order: string[] = [];
        while (words.Left > 0) {
            const part = words.Take("a part's name");
            if (!this._parts.has(part)) throw words.Error(part, 'is no part above this line');
            order.push(part);
        }
        this._order = order;
    }

    /** Reads "| a4 . e5 - | Am9 |": what stands in a bar shares its time equally. A further line goes on. */
    AddNotes(name: string, bars: readonly string[], words: Words) {
        const instrument = this._instruments.get(name);
        if (!instrument) throw words.Error(name, 'is no instrument above this line');
        const part = this._parts.get(this._part) ?? new Map<string, Line>();
        this._parts.set(this._part, part);
        const line = part.get(name) ?? { bars: 0, strikes: [] };
        part.set(name, line);
        let held: Strike[] = [];
        for (const bar of bars) {
            const steps = bar.split(/\s+/).filter(Boolean);
            for (const [index, step] of steps.entries()) {
                const length = 1 / steps.length;
                if (step === '-') {
                    for (const strike of held) strike.length += length;
                    continue;
                }
                held = step === '.' ? [] : readStep(step, instrument, line.bars + index * length, length, words);
                line.strikes.push(...held);
            }
            line.bars++;
        }
    }

    /** All that is played, and its length in seconds. */
    Play({ bar, beats, swing }: Pace): { strikes: Strike[]; length: number } {
        const swung = (at: number) => {
            const part = (at * beats) % 1;
            return at + (swing / beats) * (1 - Math.abs(2 * part - 1));
        };
        const strikes: Strike[] = [];
        let start = 0;
        for (const name of this._order ?? this._parts.keys()) {
            const lines = [...(this._parts.get(name)?.values() ?? [])];
            const bars = Math.max(...lines.map((line) => line.bars));
            for (const line of lines) {
                for (let from = 0; from < bars; from += line.bars) {
                    for (const strike of line.strikes) {
                        const at = from + strike.at;
                        if (at >= bars) continue;
                        const late = strike.layer.strum * strike.string;
                        strikes.push({ ...strike, at: (start + swung(at)) * bar + late, length: strike.length * bar });
                    }
                }
            }
            start += bars;
        }
        return { strikes, length: start * bar };
    }
}

/** One step of a bar: "x" (a beat), "a4", "a3+e4", "Am9"; "(a4)" is soft, "a4!" is strong. */
function readStep(step: string, instrument: readonly Layer[], at: number, length: number, words: Words): Strike[] {
    const volume = step.startsWith('(') && step.endsWith(')') ? 0.45 : step.endsWith('!') ? 1.4 : 1;
    const sound = step.replace(/^\((.*)\)$/, '$1').replace(/!$/, '');
    return instrument.flatMap((layer) => {
        const pitches = pitchesOf(sound, layer, words, step);
        return pitches.map((pitch, string) => ({ layer, at, pitch, string, length, volume, touch: volume, bend: 1 }));
    });
}

function pitchesOf(sound: string, layer: Layer, words: Words, step: string): readonly (number | null)[] {
    if (sound === 'x') {
        if (layer.source !== 'noise' && !layer.pitch.length) {
            throw words.Error(step, 'is a beat, but its instrument has no pitch of its own: write a note');
        }
        return [null];
    }
    const notes = sound.split('+').map(Hertz);
    if (notes.every((note) => note !== null)) return notes;
    const chord = Chord(sound, layer.above);
    if (!chord) throw words.Error(step, 'is no note (c#5), chord (Am9), beat (x), rest (.) or hold (-)');
    return chord;
}
