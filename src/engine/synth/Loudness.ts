/** A filter of second order: b0, b1, b2, a1, a2. */
type Curve = readonly [number, number, number, number, number];

/** How the ear weighs pitches (ITU-R BS.1770): a shelf for the head, and less bass. */
const ear = (rate: number): readonly Curve[] => [shelf(1681.97 / rate, 3.99984, 0.70718), bass(38.135 / rate, 0.50033)];

function shelf(pitch: number, decibels: number, q: number): Curve {
    const k = Math.tan(Math.PI * pitch);
    const high = 10 ** (decibels / 20);
    const band = high ** 0.49966677;
    const a0 = 1 + k / q + k * k;
    return [
        (high + (band * k) / q + k * k) / a0,
        (2 * (k * k - high)) / a0,
        (high - (band * k) / q + k * k) / a0,
        (2 * (k * k - 1)) / a0,
        (1 - k / q + k * k) / a0,
    ];
}

function bass(pitch: number, q: number): Curve {
    const k = Math.tan(Math.PI * pitch);
    const a0 = 1 + k / q + k * k;
    return [1, -2, 1, (2 * (k * k - 1)) / a0, (1 - k / q + k * k) / a0];
}

/** The loudest 0.4 seconds in LUFS; a shorter sound counts as weaker, as it does for the ear. */
export function Loudness(channels: readonly Float32Array[], rate: number) {
    const block = rate / 10;
    const blocks = new Float64Array(Math.ceil((channels[0]?.length ?? 0) / block) + 3);
    const heard = new Float64Array(block);
    for (const samples of channels) {
        const filters = ear(rate).map((curve) => ({ curve, before: 0, earlier: 0 }));
        for (let from = 0, at = 3; from < samples.length; from += block, at++) {
            for (let i = 0; i < block; i++) heard[i] = samples[from + i] ?? 0;
            for (const filter of filters) weigh(heard, filter);
            let sum = 0;
            for (const sound of heard) sum += sound * sound;
            blocks[at] = (blocks[at] ?? 0) + sum;
        }
    }
    let most = 0;
    for (let i = 3; i < blocks.length; i++) {
        most = Math.max(most, (blocks[i] ?? 0) + (blocks[i - 1] ?? 0) + (blocks[i - 2] ?? 0) + (blocks[i - 3] ?? 0));
    }
    return -0.691 + 10 * Math.log10(most / (4 * block) + 1e-12);
}

function weigh(heard: Float64Array, filter: { readonly curve: Curve; before: number; earlier: number }) {
    const [b0, b1, b2, a1, a2] = filter.curve;
    let { before, earlier } = filter;
    for (let i = 0; i < heard.length; i++) {
        const sound = heard[i] ?? 0;
        const out = b0 * sound + before;
        before = b1 * sound - a1 * out + earlier;
        earlier = b2 * sound - a2 * out;
        heard[i] = out;
    }
    filter.before = before;
    filter.earlier = earlier;
}
