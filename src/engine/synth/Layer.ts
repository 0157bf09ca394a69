import type { Words } from './Words';

const sources = ['sine', 'triangle', 'saw', 'square', 'pluck', 'wood', 'metal', 'glass', 'noise', 'grains'] as const;

export interface Filter {
    kind: 'low' | 'high' | 'band';
    /** Hertz, gliding over the layer's length. */
    hertz: readonly number[];
    /** How sharply it picks; 0.7 is plain. */
    narrow: number;
}

/** One sound source with its shape: an effect is a few of them, an instrument is a few that follow the notes. */
export interface Layer {
    source: (typeof sources)[number];
    /** Hertz, gliding over the layer's length; empty when the notes give it. */
    pitch: readonly number[];
    /** Factor on the pitch, for overtones. */
    times: number;
    /** A second sine that bends the first: its pitch as a factor, and how deep; it fades with the sound. */
    fm: readonly [ratio: number, depth: number];
    /** Seconds. `stay` null means: as long as the note is written. */
    rise: number;
    stay: number | null;
    fall: number;
    volume: number;
    filters: Filter[];
    /** What the mouth says, one after another over the layer's length; empty when it is no voice. */
    vowels: readonly Vowel[];
    /** Times a second, and how far: half tones, and 0 to 1. */
    vibrato: readonly [rate: number, depth: number];
    tremble: readonly [rate: number, depth: number];
    /** −1 is left. */
    pan: number;
    /** Two copies left and right, so many cents apart. */
    wide: number;
    /** Seconds at which an effect sounds it. */
    at: readonly number[];
    repeat: readonly [times: number, gap: number];
    /** How unsteady repeated hits and notes are, 0 to 1: in time and volume, and in pitch. */
    loose: number;
    vary: number;
    /** Share that goes into the room and the echo; the recipe's own when null. */
    room: number | null;
    echo: number | null;
    /** Seconds between the notes of a chord. */
    strum: number;
    /** Chords lie in the octave from here. */
    above: number;
}

/** Where a mouth rings, in hertz. */
export const Vowels = {
    a: [800, 1200, 2900, 3900],
    e: [480, 2000, 2800, 3700],
    i: [340, 2300, 3000, 3900],
    o: [480, 850, 2800, 3800],
    u: [360, 750, 2700, 3800],
} as const;
export type Vowel = keyof typeof Vowels;

const isVowel = (word: string): word is Vowel => Object.hasOwn(Vowels, word);
const isSource = (word: string): word is Layer['source'] => (sources as readonly string[]).includes(word);

const filter = (kind: Filter['kind']) => (layer: Layer, words: Words) => {
    const hertz = words.Glide('a frequency');
    layer.filters.push({ kind, hertz, narrow: words.HasNumber() ? words.Number('a sharpness', 0.1, 100) : 0.7 });
};

type Limits = readonly [what: string, least: number, most: number];

/** Settings that are one number. */
const numbers = {
    rise: ['seconds', 0, 60],
    fall: ['seconds', 0.001, 60],
    volume: ['a volume', 0, 10],
    times: ['a factor', 0.01, 100],
    pan: ['a side', -1, 1],
    wide: ['a width in cents', 0, 200],
    loose: ['an unsteadiness', 0, 1],
    vary: ['an unsteadiness', 0, 1],
    room: ['a share', 0, 4],
    echo: ['a share', 0, 4],
    strum: ['seconds', 0, 1],
} satisfies Partial<Record<keyof Layer, Limits>>;

/** Settings that are two. */
const pairs = {
    repeat: [
        ['how many times', 0, 1000],
        ['seconds between them', 0, 60],
    ],
    fm: [
        ['a factor of the pitch', 0, 50],
        ['a depth', 0, 50],
    ],
    vibrato: [
        ['times a second', 0, 200],
        ['half tones', 0, 24],
    ],
    tremble: [
        ['times a second', 0, 200],
        ['a depth', 0, 1],
    ],
} satisfies Partial<Record<keyof Layer, readonly [Limits, Limits]>>;

/** What each of the others takes after it. */
const others: Readonly<Record<string, (layer: Layer, words: Words) => void>> = {
    low: filter('low'),
    high: filter('high'),
    band: filter('band'),
    vowel: (layer, words) => {
        const word = words.Take('a vowel');
        const vowels = word.split('>').filter(isVowel);
        if (vowels.join('>') !== word) throw words.Error(word, 'is no vowel (a, e, i, o, u), with ">" for a glide');
        layer.vowels = vowels;
    },
    at: (layer, words) => {
        const times = [words.Number('a time in seconds', 0, 600)];
        while (words.HasNumber()) times.push(words.Number('a time in seconds', 0, 600));
        layer.at = times;
    },
    stay: (layer, words) => {
        layer.stay = words.Skip('note') ? null : words.Number('seconds, or "note"', 0, 600);
    },
    above: (layer, words) => {
        layer.above = words.Glide('a note')[0] ?? layer.above;
    },
};

const isNumber = (word: string): word is keyof typeof numbers => Object.hasOwn(numbers, word);
const isPair = (word: string): word is keyof typeof pairs => Object.hasOwn(pairs, word);

function readSetting(layer: Layer, words: Words) {
    const word = words.Take('a setting');
    if (isNumber(word)) layer[word] = words.Number(...numbers[word]);
    else if (isPair(word)) layer[word] = [words.Number(...pairs[word][0]), words.Number(...pairs[word][1])];
    else if (Object.hasOwn(others, word)) others[word]?.(layer, words);
    else {
        const all = [numbers, pairs, others].flatMap(Object.keys);
        throw words.Error(word, `is no setting of a layer; there are ${all.join(', ')}`);
    }
}

export const IsLayer = (word: string) => isSource(word);

/** Reads "sine 140>90 at 0.1 fall 0.2 low 800": the source, its pitch, then settings in any order. */
export function ReadLayer(words: Words): Layer {
    const source = words.Take('a source of sound');
    if (!isSource(source)) throw words.Error(source, `is no source of sound; there are ${sources.join(', ')}`);
    const layer: Layer = {
        source,
        pitch: words.HasGlide() ? words.Glide('a pitch') : [],
        times: 1,
        fm: [1, 0],
        rise: 0.002,
        stay: 0,
        fall: 0.1,
        volume: 1,
        filters: [],
        vowels: [],
        vibrato: [0, 0],
        tremble: [0, 0],
        pan: 0,
        wide: 0,
        at: [0],
        repeat: [1, 0],
        loose: 0,
        vary: 0,
        room: null,
        echo: null,
        strum: 0,
        above: 196,
    };
    while (words.Left > 0) readSetting(layer, words);
    return layer;
}
