import type { Words } from './Words';

export const sources = [
    'sine',
    'triangle',
    'saw',
    'square',
    'pluck',
    'wood',
    'metal',
    'glass',
    'noise',
    'grains',
] as const;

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

const pair = (words: Words, first: string, second: string, most: readonly [number, number]) =>
    [words.Number(first, 0, most[0]), words.Number(second, 0, most[1])] as const;

/** What each word of a layer's line takes after it. */
const settings: Readonly<Record<string, (layer: Layer, words: Words) => void>> = {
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
    repeat: (layer, words) => {
        layer.repeat = pair(words, 'how many times', 'seconds between them', [1000, 60]);
    },
    rise: (layer, words) => {
        layer.rise = words.Number('seconds', 0, 60);
    },
    stay: (layer, words) => {
        layer.stay = words.Skip('note') ? null : words.Number('seconds, or "note"', 0, 600);
    },
    fall: (layer, words) => {
        layer.fall = words.Number('seconds', 0.001, 60);
    },
    volume: (layer, words) => {
        layer.volume = words.Number('a volume', 0, 10);
    },
    times: (layer, words) => {
        layer.times = words.Number('a factor', 0.01, 100);
    },
    fm: (layer, words) => {
        layer.fm = pair(words, 'a factor of the pitch', 'a depth', [50, 50]);
    },
    vibrato: (layer, words) => {
        layer.vibrato = pair(words, 'times a second', 'half tones', [200, 24]);
    },
    tremble: (layer, words) => {
        layer.tremble = pair(words, 'times a second', 'a depth', [200, 1]);
    },
    pan: (layer, words) => {
        layer.pan = words.Number('a side', -1, 1);
    },
    wide: (layer, words) => {
        layer.wide = words.Number('a width in cents', 0, 200);
    },
    loose: (layer, words) => {
        layer.loose = words.Number('an unsteadiness', 0, 1);
    },
    vary: (layer, words) => {
        layer.vary = words.Number('an unsteadiness', 0, 1);
    },
    room: (layer, words) => {
        layer.room = words.Number('a share', 0, 4);
    },
    echo: (layer, words) => {
        layer.echo = words.Number('a share', 0, 4);
    },
    strum: (layer, words) => {
        layer.strum = words.Number('seconds', 0, 1);
    },
    above: (layer, words) => {
        layer.above = words.Glide('a note')[0] ?? layer.above;
    },
};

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
    while (words.Left > 0) {
        const word = words.Take('a setting');
        const set = Object.hasOwn(settings, word) ? settings[word] : undefined;
        if (!set) throw words.Error(word, `is no setting of a layer; there are ${Object.keys(settings).join(', ')}`);
        set(layer, words);
    }
    return layer;
}
