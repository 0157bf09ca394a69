import type { Recipe } from './Recipe';
import { SampleRate } from './Tone';

/** Samples of eight ways round the room; no two share a measure, so that no pitch stands out. */
const ways = [1117, 1373, 1621, 1913, 2237, 2593, 2939, 3373];

type Stereo = readonly [Float32Array, Float32Array];

/** Adds the room's answer to `send` to both channels; it is silent (−60 dB) after `seconds`. */
export function AddRoom(send: Float32Array, seconds: number, channels: Stereo, rate: number) {
    const share = rate / SampleRate;
    // How much each way round swallows of the heights.
    const blur = 0.45 ** (1 / share);
    // How fast the room's share of the bass is found, to be left out (below 180 Hz): there it only booms.
    const deep = (2 * Math.PI * 180) / rate;
    // What is worked out at a time: the shortest way, so that nothing written within it is heard within it.
    const block = Math.round(1117 * share);
    const lines = ways.map((length, way) => ({
        echoes: new Float32Array(Math.round(length * share)),
        place: 0,
        keep: (1 - blur) * 0.001 ** (length / (seconds * SampleRate)),
        dull: 0,
        heard: new Float32Array(block),
        side: channels[way % 2] ?? channels[0],
        sign: way & 2 ? -1 : 1,
    }));
    const sum = new Float32Array(block);
    const clear = new Float32Array(block);
    let bass = 0;
    for (let from = 0; from < send.length; from += block) {
        const count = Math.min(block, send.length - from);
        sum.fill(0);
        for (let i = 0; i < count; i++) {
            const input = send[from + i] ?? 0;
            bass += (input - bass) * deep;
            clear[i] = (input - bass) * 0.5;
        }
        for (const line of lines) {
            const { echoes, keep, heard, side, sign } = line;
            let { place, dull } = line;
            for (let i = 0; i < count; i++) {
                dull = dull * blur + (echoes[place] ?? 0) * keep;
                heard[i] = dull;
                sum[i] = (sum[i] ?? 0) + dull;
                side[from + i] = (side[from + i] ?? 0) + dull * sign;
                place = place + 1 === echoes.length ? 0 : place + 1;
            }
            line.dull = dull;
        }
        for (const line of lines) {
            const { echoes, heard, sign } = line;
            let { place } = line;
            for (let i = 0; i < count; i++) {
                echoes[place] = (clear[i] ?? 0) * sign + (heard[i] ?? 0) - (sum[i] ?? 0) / 4;
                place = place + 1 === echoes.length ? 0 : place + 1;
            }
            line.place = place;
        }
    }
}

/** Echoes that go from side to side, each `share` as loud as the one before. */
export function AddEcho(send: Float32Array, [gap, share]: Recipe['echo'], channels: Stereo, rate: number) {
    const shift = Math.round(gap * rate);
    let volume = share;
    for (let echo = 1; echo <= Echoes(share); echo++, volume *= share) {
        const near = channels[echo % 2] ?? channels[0];
        const far = channels[(echo + 1) % 2] ?? channels[1];
        for (let i = echo * shift; i < send.length; i++) {
            const sound = (send[i - echo * shift] ?? 0) * volume;
            near[i] = (near[i] ?? 0) + sound * 0.9;
            far[i] = (far[i] ?? 0) + sound * 0.3;
        }
    }
}

/** How many echoes are heard until they are 50 dB down. */
export function Echoes(share: number) {
    return share > 0 ? Math.ceil(Math.log(0.003) / Math.log(share)) : 0;
}
