import type { PoseData, TrackData } from '../Drawing';

/** One number of a part during a run, at the moments that state it. */
type Line = readonly { readonly at: number; readonly value: number; readonly ease: PoseData['ease'] }[];

/** Seconds until the track stands still; endless tracks never do. */
export function TrackLength(track: TrackData) {
    return track.repeat < 0 ? Number.POSITIVE_INFINITY : track.delay + track.duration * track.repeat;
}

/** How far a run has come, 0 to 1. */
export function ProgressAt(track: TrackData, seconds: number) {
    const runs = Math.max(0, seconds - track.delay) / track.duration;
    const ended = track.repeat >= 0 && runs >= track.repeat;
    const run = ended ? Math.ceil(track.repeat) - 1 : Math.floor(runs);
    const through = ended ? track.repeat - run : runs - run;
    return track.alternate && run % 2 ? 1 - through : through;
}

const known = new WeakMap<TrackData, ReturnType<typeof readLines>>();

/** How a track changes its part. Clips ask in every frame, so each track is read once. */
export function LinesOf(track: TrackData) {
    const lines = known.get(track) ?? readLines(track.keys);
    known.set(track, lines);
    return lines;
}

function readLines(keys: readonly PoseData[]) {
    return {
        x: lineOf(keys, 0, (key) => key.move?.[0]),
        y: lineOf(keys, 0, (key) => key.move?.[1]),
        turn: lineOf(keys, 0, (key) => key.turn),
        scaleX: lineOf(keys, 1, (key) => key.scale?.[0]),
        scaleY: lineOf(keys, 1, (key) => key.scale?.[1]),
        opacity: lineOf(keys, 1, (key) => key.opacity),
        fades: keys.some((key) => key.opacity !== undefined),
        moves: keys.some((key) => key.move || key.scale || key.turn !== undefined),
    };
}

/** At an end of the run that no key speaks of, the drawn value holds. */
function lineOf(keys: readonly PoseData[], drawn: number, read: (key: PoseData) => number | undefined): Line {
    const ease: PoseData['ease'] = [0.25, 0.1, 0.25, 1];
    const said = keys.flatMap((key) => {
        const value = read(key);
        return value === undefined ? [] : [{ at: key.at, value, ease: key.ease }];
    });
    const start = { at: 0, value: drawn, ease };
    return (said.at(-1)?.at ?? 0) < 1 ? [start, ...said, { ...start, at: 1 }] : [start, ...said];
}

/** The number at a part `progress` of the run. */
export function ValueAt(line: Line, progress: number) {
    let from: Line[number] | undefined;
    for (const to of line) {
        if (from && to.at > progress) {
            // Most tracks move in one way only.
            if (from.value === to.value) return from.value;
            const way = cssEasing(from.ease, (progress - from.at) / (to.at - from.at));
            return from.value + (to.value - from.value) * way;
        }
        from = to;
    }
    return from?.value ?? 0;
}

/** How far the way is gone when a part `x` of the time is. */
function cssEasing(ease: PoseData['ease'], x: number) {
    if (!Array.isArray(ease)) return Math.min(1, Math.floor(x * ease.steps + (ease.start ? 1 : 0)) / ease.steps);
    const [x1, y1, x2, y2] = ease;
    if (x1 === y1 && x2 === y2) return x;
    let [low, high, t] = [0, 1, x];
    for (let step = 0; step < 20; step++) {
        const past = bezier(x1, x2, t) - x;
        if (Math.abs(past) < 1e-6) break;
        if (past > 0) high = t;
        else low = t;
        // Along the curve's slope it takes three or four steps; where that leads away, halfway between the limits.
        t -= past / slope(x1, x2, t);
        if (!(t > low && t < high)) t = (low + high) / 2;
    }
    return bezier(y1, y2, t);
}

function bezier(first: number, second: number, t: number) {
    return 3 * (1 - t) ** 2 * t * first + 3 * (1 - t) * t ** 2 * second + t ** 3;
}

/** How fast `bezier` grows there. */
function slope(first: number, second: number, t: number) {
    return 3 * (1 - t) ** 2 * first + 6 * (1 - t) * t * (second - first) + 3 * t ** 2 * (1 - second);
}
