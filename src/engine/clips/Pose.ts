import type { PoseData, TrackData } from '../Drawing';

/** A part's way from its drawn place at one moment of a clip. */
export interface Pose {
    move: [number, number];
    turn: number;
    scale: [number, number];
    opacity: number;
}

const still: Pose = { move: [0, 0], turn: 0, scale: [1, 1], opacity: 1 };

/** Seconds until the track stands still; endless tracks never do. */
export function TrackLength(track: TrackData) {
    return track.repeat < 0 ? Number.POSITIVE_INFINITY : track.delay + track.duration * track.repeat;
}

export function PoseAt(track: TrackData, seconds: number): Pose {
    const runs = Math.max(0, seconds - track.delay) / track.duration;
    const ended = track.repeat >= 0 && runs >= track.repeat;
    const run = ended ? Math.ceil(track.repeat) - 1 : Math.floor(runs);
    const through = ended ? track.repeat - run : runs - run;
    const progress = track.alternate && run % 2 ? 1 - through : through;
    return {
        move: pair(track.keys, 'move', progress),
        turn: mix(track.keys, progress, (key) => key.turn, still.turn),
        scale: pair(track.keys, 'scale', progress),
        opacity: mix(track.keys, progress, (key) => key.opacity, still.opacity),
    };
}

function pair(keys: PoseData[], name: 'move' | 'scale', progress: number): [number, number] {
    return [
        mix(keys, progress, (key) => key[name]?.[0], still[name][0]),
        mix(keys, progress, (key) => key[name]?.[1], still[name][1]),
    ];
}

/** One value between the two keys around `progress` that state it; where none does, the drawn value holds. */
function mix(keys: PoseData[], progress: number, read: (key: PoseData) => number | undefined, drawn: number) {
    let before: { at: number; value: number; ease: PoseData['ease'] } = {
        at: 0,
        value: drawn,
        ease: [0.25, 0.1, 0.25, 1],
    };
    for (const key of keys) {
        const value = read(key);
        if (value === undefined) continue;
        if (key.at > progress) return between(before, { at: key.at, value }, progress);
        before = { at: key.at, value, ease: key.ease };
    }
    return before.at >= 1 ? before.value : between(before, { at: 1, value: drawn }, progress);
}

function between(
    from: { at: number; value: number; ease: PoseData['ease'] },
    to: { at: number; value: number },
    progress: number,
) {
    // Most tracks move in one way only.
    if (from.value === to.value) return from.value;
    const way = Ease(from.ease, (progress - from.at) / (to.at - from.at));
    return from.value + (to.value - from.value) * way;
}

/** A CSS easing: how far the way is gone when a part `x` of the time is. */
export function Ease(ease: PoseData['ease'], x: number) {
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
