/** The colour of a valve; as bits, so that four colours together make 15. */
export enum WaterPipePointType {
    Yellow = 1,
    Red = 2,
    Green = 4,
    Purple = 8,
}

/** Valves stand in four columns of four, numbered downwards and then to the right. */
interface Group {
    readonly points: readonly number[];
    /** What water runs through when the four have four colours, and what opens then. */
    readonly pipes: readonly number[];
    readonly flowers: readonly number[];
}

const four = [0, 1, 2, 3];
const columns: readonly Group[] = four.map((column) => ({
    points: four.map((row) => 4 * column + row),
    pipes: [0, 1, 2, 3, 4, 5].map((pipe) => 14 * column + pipe),
    flowers: [],
}));
const rows: readonly Group[] = four.map((row) => ({
    points: four.map((column) => 4 * column + row),
    pipes: [6, 10, 20, 24, 34, 38].map((pipe) => pipe + row),
    flowers: [],
}));
/** Each by its upper left valve. In the middle of the board nothing grows. */
const blocks: readonly Group[] = [0, 1, 2, 4, 6, 8, 9, 10].map((first, flower) => ({
    points: [first, first + 1, first + 4, first + 5],
    pipes: [],
    flowers: [flower],
}));
const groups = [...columns, ...rows, ...blocks];

/** Two valves hang on the joint that is missing at first, and with them the pipes around. */
export const Joint = { points: [5, 11], pipes: [11, 15, 16, 21, 27, 33, 37] };

/** Through which pipes the water runs, and which flowers have opened. */
export function Flow(colors: readonly WaterPipePointType[]) {
    const flowing = groups.filter(({ points }) => points.reduce((all, point) => all | (colors[point] ?? 0), 0) === 15);
    return {
        pipes: new Set(flowing.flatMap(({ pipes }) => pipes)),
        flowers: new Set(flowing.flatMap((group) => group.flowers)),
        isComplete: flowing.length === groups.length,
    };
}
