const steps: Readonly<Record<string, number>> = { c: 0, d: 2, e: 4, f: 5, g: 7, a: 9, b: 11 };
const sharps: Readonly<Record<string, number>> = { '': 0, '#': 1, b: -1 };

/** Half tones above the root. */
const chords: Readonly<Record<string, readonly number[]>> = {
    '': [0, 4, 7],
    m: [0, 3, 7],
    dim: [0, 3, 6],
    sus2: [0, 2, 7],
    sus4: [0, 5, 7],
    add9: [0, 2, 4, 7],
    madd9: [0, 2, 3, 7],
    '6': [0, 4, 7, 9],
    m6: [0, 3, 7, 9],
    '7': [0, 4, 7, 10],
    m7: [0, 3, 7, 10],
    maj7: [0, 4, 7, 11],
    mmaj7: [0, 3, 7, 11],
    m7b5: [0, 3, 6, 10],
    '7sus4': [0, 5, 7, 10],
    '9': [0, 2, 4, 7, 10],
    m9: [0, 2, 3, 7, 10],
    maj9: [0, 2, 4, 7, 11],
};

const hertzOf = (key: number) => 440 * 2 ** ((key - 69) / 12);

/** A note's number on the keyboard: "a4" is 69, "c#5" 73. */
function keyOf(note: string) {
    const [, letter = '', sharp = '', octave = ''] = /^([a-g])([#b]?)(\d)$/.exec(note) ?? [];
    const step = steps[letter];
    return step === undefined ? null : step + (sharps[sharp] ?? 0) + 12 * (Number(octave) + 1);
}

export function Hertz(note: string) {
    const key = keyOf(note);
    return key === null ? null : hertzOf(key);
}

/** How much two tones so many half tones apart disturb each other; a minor ninth is the harshest. */
const friction: Readonly<Record<number, number>> = { 1: 8, 2: 3, 13: 12, 14: 0.5 };

/** The sum over all pairs; wide chords count a little, so that of two quiet ones the closer wins. */
function roughness(keys: readonly number[]) {
    let sum = 0.2 * (Math.max(...keys) - Math.min(...keys));
    for (const low of keys) for (const high of keys) sum += friction[high - low] ?? 0;
    return sum;
}

/**
 * The notes of a chord such as "Am9" or "C/E". They lie within two octaves from `above`, in the order that rubs least:
 * neighbouring chords stay close together, as hands would play them.
 */
export function Chord(name: string, above: number) {
    const [, letter = '', sharp = '', kind = '', bass] =
        /^([A-G])([#b]?)([a-z0-9]*)(?:\/([A-G][#b]?))?$/.exec(name) ?? [];
    const root = steps[letter.toLowerCase()];
    const tones = chords[kind];
    if (root === undefined || !tones) return null;
    const lowest = Math.round(69 + 12 * Math.log2(above / 440));
    const place = (step: number) => lowest + ((((step - lowest) % 12) + 12) % 12);
    const close = tones.map((tone) => place(root + (sharps[sharp] ?? 0) + tone));
    const orders = Array.from({ length: 2 ** close.length }, (_, raised) =>
        close.map((key, tone) => key + ((raised >> tone) & 1) * 12),
    );
    const keys = orders.reduce((best, other) => (roughness(other) < roughness(best) ? other : best));
    keys.sort((a, b) => a - b);
    if (bass) keys.unshift(place((steps[bass.charAt(0).toLowerCase()] ?? 0) + (sharps[bass.slice(1)] ?? 0)) - 12);
    return keys.map(hertzOf);
}
