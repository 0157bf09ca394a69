import { SampleRate } from './Tone';

/** Samples of eight ways round the room; no two share a measure, so that no pitch stands out. */
const ways = [1117, 1373, 1621, 1913, 2237, 2593, 2939, 3373];

/** Adds the room's answer to `send` to both channels; it is silent (−60 dB) after `seconds`. */
export function AddRoom(send: Float32Array, seconds: number, [left, right]: readonly [Float32Array, Float32Array]) {
    const lines = ways.map((length) => new Float32Array(length));
    const keep = ways.map((length) => 0.001 ** (length / (seconds * SampleRate)));
    const soft = new Float32Array(ways.length);
    const heard = new Float32Array(ways.length);
    const places = new Int32Array(ways.length);
    for (let i = 0; i < send.length; i++) {
        let sum = 0;
        for (let way = 0; way < 8; way++) {
            const now = (lines[way]?.[places[way] ?? 0] ?? 0) * (keep[way] ?? 0);
            const dull = (soft[way] ?? 0) * 0.45 + now * 0.55;
            soft[way] = dull;
            heard[way] = dull;
            sum += dull;
        }
        const input = (send[i] ?? 0) * 0.5;
        for (let way = 0; way < 8; way++) {
            const line = lines[way];
            const place = places[way] ?? 0;
            if (line) line[place] = input * (way & 2 ? -1 : 1) + (heard[way] ?? 0) - sum / 4;
            places[way] = place + 1 === ways[way] ? 0 : place + 1;
        }
        left[i] = (left[i] ?? 0) + (heard[0] ?? 0) - (heard[2] ?? 0) + (heard[4] ?? 0) - (heard[6] ?? 0);
        right[i] = (right[i] ?? 0) + (heard[1] ?? 0) - (heard[3] ?? 0) + (heard[5] ?? 0) - (heard[7] ?? 0);
    }
}

/** Echoes that go from side to side, each `share` as loud as the one before. */
export function AddEcho(
    send: Float32Array,
    gap: number,
    share: number,
    channels: readonly [Float32Array, Float32Array],
) {
    const shift = Math.round(gap * SampleRate);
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
