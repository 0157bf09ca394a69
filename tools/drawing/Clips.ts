import type { ClipData, PoseData, TrackData } from '../../src/engine/Drawing';
import { Apply } from './Matrix';
import { type Key, type Movement, MovementsOf } from './Movements';
import { round } from './Paint';
import type { Part, Scope } from './Part';
import { SourceError } from './Source';

/** The clips that can be called in a scope. In a file's own, each must find its parts. */
export function BindMovements(scope: Scope, own: boolean): ClipData[] {
    const clips = new Map<string, ClipData>();
    for (const movement of MovementsOf(scope.file)) {
        const part = scope.parts.get(movement.part);
        if (!part) {
            if (!own || scope.file.ById(movement.part)) continue;
            throw new SourceError(
                scope.file.path,
                movement.line,
                `the clip ${movement.clip} finds no #${movement.part}`,
            );
        }
        const clip = clips.get(movement.clip) ?? { name: movement.clip, scope: scope.root.number, tracks: [] };
        clip.tracks.push(trackOf(movement, part));
        clips.set(movement.clip, clip);
    }
    return [...clips.values()];
}

function trackOf(movement: Movement, part: Part): TrackData {
    // Even groups around the part are worked into its space: lengths grow with them.
    const scale = part.around[0];
    const parent = part.parent?.origin ?? [0, 0];
    const [originX, originY] = part.origin;
    const [x, y] = Apply(part.around, [originX / scale, originY / scale]);
    const [turnX, turnY] = movement.origin;
    return {
        part: part.number,
        rest: [round(x - parent[0]), round(parent[1] - y)],
        duration: movement.duration,
        delay: movement.delay,
        repeat: movement.repeat,
        ...(movement.alternate && { alternate: true }),
        ...(movement.backwards && movement.delay > 0 && { backwards: true }),
        ...(movement.forwards && { forwards: true }),
        origin: [round(turnX * scale - originX), round(originY - turnY * scale)],
        keys: posesOf(movement.keys, scale, part.opacity),
    };
}

const still: Required<Key>['transform'] = { move: [0, 0], turn: 0, scale: [1, 1] };

/** The keys as poses in the game's directions. A clip that does not say how it begins or ends does so as drawn. */
function posesOf(keys: readonly Key[], scale: number, drawn: number): PoseData[] {
    const ends = [0, 1]
        .filter((at) => !keys.some((key) => key.at === at))
        .map((at): Key => ({ at, ease: keys[0]?.ease ?? [0, 0, 1, 1] }));
    const all = [...keys, ...ends].sort((one, other) => one.at - other.at);
    const moves = keys.some((key) => key.transform);
    const fades = keys.some((key) => key.opacity !== undefined);
    const uses = (test: (pose: typeof still) => boolean) => keys.some((key) => key.transform && test(key.transform));
    const move = uses((pose) => pose.move.some((way) => way !== 0));
    const turn = uses((pose) => pose.turn !== 0);
    const grow = uses((pose) => pose.scale.some((size) => size !== 1));
    return all.map((key) => {
        const isEnd = key.at === 0 || key.at === 1;
        const pose = key.transform ?? (isEnd && moves ? still : null);
        const opacity = key.opacity ?? (isEnd && fades ? drawn : null);
        return {
            at: round(key.at, 4),
            ease: key.ease,
            ...(pose &&
                move && { move: [round(pose.move[0] * scale), round(-pose.move[1] * scale)] as [number, number] }),
            ...(pose && turn && { turn: -pose.turn || 0 }),
            ...(pose && grow && { scale: pose.scale }),
            ...(opacity !== null && { opacity }),
        };
    });
}
