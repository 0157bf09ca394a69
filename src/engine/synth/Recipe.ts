import { Dice } from './Dice';
import { IsLayer, type Layer, ReadLayer } from './Layer';
import { Score, type Strike } from './Score';
import { Words } from './Words';

/** A sound as it is written, ready to be measured or rendered. */
export interface Recipe {
    strikes: readonly Strike[];
    /** Seconds of one round, for sounds that go on without an end. */
    round: number | null;
    /** Seconds until the room is silent, and its share in every layer that names none. */
    room: readonly [length: number, share: number];
    /** Seconds between echoes, and how loud each is beside the one before. */
    echo: readonly [gap: number, share: number];
    /** How loud the finished sound is, in LUFS of its loudest moment. */
    loudness: number;
}

/** What is known of a recipe while its lines are read. */
interface Draft extends Pick<Recipe, 'room' | 'echo' | 'loudness'> {
    readonly score: Score;
    readonly layers: Layer[];
    tempo: number;
    beats: number;
    swing: number;
    /** Seconds of one round, or as long as the music. */
    loop: number | 'music' | null;
}

/** What each word that sets something of the whole sound takes after it. */
const settings: Readonly<Record<string, (draft: Draft, words: Words) => void>> = {
    tempo: (draft, words) => {
        draft.tempo = words.Number('beats a minute', 10, 400);
    },
    beats: (draft, words) => {
        draft.beats = words.Number('beats in a bar', 1, 32);
    },
    swing: (draft, words) => {
        draft.swing = words.Number('a share of a beat', 0, 0.3);
    },
    part: ({ score }, words) => score.BeginPart(words),
    play: ({ score }, words) => score.Order(words),
    loop: (draft, words) => {
        if (!words.Left && draft.score.Empty) {
            throw words.Error('loop', 'needs the seconds of a round, or music above it');
        }
        draft.loop = words.Left ? words.Number('seconds', 0.05, 600) : 'music';
    },
    room: (draft, words) => {
        draft.room = [words.Number('seconds', 0.05, 10), words.Number('a share', 0, 4)];
    },
    echo: (draft, words) => {
        draft.echo = [words.Number('seconds', 0.01, 5), words.Number('a share', 0, 0.9)];
    },
    loudness: (draft, words) => {
        draft.loudness = words.Number('a loudness', -60, -6);
    },
};

/**
 * Reads a recipe. Each line is one of:
 *
 *     noise at 0.1 fall 0.2 low 800      a layer of an effect: a source of sound and its settings
 *     keys: sine stay note fall 1        a layer of an instrument
 *     keys | a4 . e5 - | Am9 |           what the instrument plays
 *     room 1.5 0.2                       a setting of the whole sound (tempo, beats, part, play, loop, ...)
 *     # words for the reader
 */
export function ReadRecipe(text: string): Recipe {
    const draft: Draft = {
        score: new Score(),
        layers: [],
        tempo: 120,
        beats: 4,
        swing: 0,
        loop: null,
        room: [0, 0],
        echo: [0, 0],
        loudness: -20,
    };
    for (const [index, raw] of text.split('\n').entries()) {
        const line = raw.replace(/(^|\s)#.*$/, '').trim();
        if (line) readLine(draft, line, index + 1);
    }
    const { score, layers, tempo, beats, swing, loop, room, echo, loudness } = draft;
    const music = score.Play({ beats, swing, bar: (60 / tempo) * beats });
    const strikes = layers.flatMap(hits).concat(music.strikes).map(unsteady);
    if (!strikes.length) throw new Error('line 1: "" makes no sound: there is no layer and no note');
    return { room, echo, loudness, strikes, round: loop === 'music' ? music.length : loop };
}

function readLine(draft: Draft, line: string, number: number) {
    const [head = '', ...bars] = line.split('|').map((bar) => bar.trim());
    const all = head.split(/\s+/);
    const first = all[0] ?? '';
    const words = new Words(all, number);
    if (bars.length) {
        draft.score.AddNotes(head, bars.at(-1) ? bars : bars.slice(0, -1), words);
    } else if (first.endsWith(':')) {
        words.Take('a name');
        draft.score.AddInstrument(first.slice(0, -1), ReadLayer(words));
    } else if (IsLayer(first)) {
        draft.layers.push(checkEffect(ReadLayer(words), first, words));
    } else {
        const set = Object.hasOwn(settings, first) ? settings[first] : undefined;
        if (!set) throw words.Error(first, 'begins no line: a source of sound, "name:", "name |" or a setting does');
        words.Take('a setting');
        set(draft, words);
        if (words.Left) throw words.Error(words.Take(''), 'is one word too many');
    }
}

function checkEffect(layer: Layer, source: string, words: Words) {
    if (layer.source !== 'noise' && !layer.pitch.length) throw words.Error(source, 'needs a pitch after it');
    if (layer.stay === null) throw words.Error('note', 'is for instruments: say how many seconds it stays');
    return layer;
}

function hits(layer: Layer): Strike[] {
    const [times, gap] = layer.repeat;
    return layer.at.flatMap((start) =>
        Array.from({ length: times }, (_, index) => ({
            layer,
            at: start + index * gap,
            pitch: null,
            string: 0,
            length: gap,
            volume: 1,
            touch: 1,
            bend: 1,
        })),
    );
}

/**
 * Moves what is marked as loose a little: late, softer, higher or lower, the same in every rendering. What sounds at
 * one moment moves together: the layers of a hit are one hit.
 */
function unsteady(strike: Strike): Strike {
    const { loose, vary, repeat } = strike.layer;
    if (!loose && !vary) return strike;
    const dice = Dice(Math.round(strike.at * 1000) + 1);
    const late = loose * dice() * (repeat[1] || 0.05);
    return {
        ...strike,
        at: strike.at + late,
        volume: strike.volume * (1 - loose * dice() * 0.7),
        bend: 2 ** (vary * (dice() * 2 - 1)),
    };
}
