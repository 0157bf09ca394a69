export type Vector = readonly [x: number, y: number, z: number];
/** Where the cube's own right, its top and its front look; x to the right, y up, z to the eye. */
export type Pose = readonly [right: Vector, up: Vector, front: Vector];

const Degree = Math.PI / 180;
/** A cube at rest shows its front, and a little of its right side and of its top. */
const Yaw = -26 * Degree;
const Pitch = 22 * Degree;

const X: Vector = [1, 0, 0];
const Y: Vector = [0, 1, 0];
const Z: Vector = [0, 0, 1];
const ways: readonly Vector[] = [X, Y, Z, [-1, 0, 0], [0, -1, 0], [0, 0, -1]];

const dot = ([a, b, c]: Vector, [x, y, z]: Vector) => a * x + b * y + c * z;
const add = ([a, b, c]: Vector, [x, y, z]: Vector): Vector => [a + x, b + y, c + z];
const cross = ([a, b, c]: Vector, [x, y, z]: Vector): Vector => [b * z - c * y, c * x - a * z, a * y - b * x];

function turn(vector: Vector, axis: Vector, radians: number): Vector {
    const [cos, sin] = [Math.cos(radians), Math.sin(radians)];
    const along = dot(axis, vector) * (1 - cos);
    const [x, y, z] = cross(axis, vector);
    return [
        vector[0] * cos + x * sin + axis[0] * along,
        vector[1] * cos + y * sin + axis[1] * along,
        vector[2] * cos + z * sin + axis[2] * along,
    ];
}

const look = (way: Vector) => turn(turn(way, Y, Yaw), X, Pitch);

/** About an axis of the picture, of length 1. */
export function Turn([right, up, front]: Pose, axis: Vector, radians: number): Pose {
    return [turn(right, axis, radians), turn(up, axis, radians), turn(front, axis, radians)];
}

/** As a finger on its way to the right and up turns it: sideways the cube spins as if on a table, and does not tip over. */
export function Follow(pose: Pose, { x, y }: { readonly x: number; readonly y: number }, radians: number) {
    const length = Math.hypot(x, y);
    return Turn(pose, turn([-y / length, x / length, 0], X, Pitch), radians);
}

/** Lying on one of its sides after so many quarter turns about the level axis. */
export function PoseOf(tips: number): Pose {
    const lay = (way: Vector) => look(turn(way, X, tips * 90 * Degree));
    return [lay(X), lay(Y), lay(Z)];
}

/** The nearest of the 24 ways in which it can lie on a side, and the turn that leads there. */
export function RestOf(pose: Pose) {
    const rests = ways.flatMap((right) =>
        ways.filter((up) => dot(right, up) === 0).map((up): Pose => [look(right), look(up), look(cross(right, up))]),
    );
    const likeness = (rest: Pose) => pose.reduce((sum, side, place) => sum + dot(side, rest[place] ?? side), 0);
    const rest = rests.reduce((best, one) => (likeness(one) > likeness(best) ? one : best));
    const [x, y, z] = pose.reduce<Vector>((sum, side, place) => add(sum, cross(side, rest[place] ?? side)), [0, 0, 0]);
    const length = Math.hypot(x, y, z) || 1;
    const axis: Vector = [x / length, y / length, z / length];
    return { rest, axis, radians: Math.atan2(Math.hypot(x, y, z), likeness(rest) - 1) };
}
