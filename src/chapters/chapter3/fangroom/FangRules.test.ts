import { expect, test } from 'vitest';
import { Follow, type Pose, PoseOf, RestOf } from './CubePose';
import { TapPhoto } from './PhotoOrder';
import { Flow, WaterPipePointType } from './WaterPipes';

const { Yellow, Red, Green, Purple } = WaterPipePointType;
const letters = { Y: Yellow, R: Red, G: Green, P: Purple } as const;

/** Four columns from the left, each from its top. */
function board(columns: string) {
    return [...columns.replaceAll(' ', '')].map((letter) => letters[letter as keyof typeof letters]);
}

test.each([
    ['each column runs at first', 'RGPY RGPY RGPY RGPY', 24, ''],
    ['two columns are spoilt', 'GGPY RRPY RGPY RGPY', 12, ''],
    ['a row runs too', 'RGPY GRPY PGRY YGPR', 30, ''],
    ['flowers open between two columns', 'RGPY PYRG RGPY RGPY', 24, '01234'],
])('%s', (_, columns, pipes, flowers) => {
    const flow = Flow(board(columns));
    expect([flow.pipes.size, [...flow.flowers].join(''), flow.isComplete]).toEqual([pipes, flowers, false]);
});

test('the board can be solved in as many ways as the colours can change places', () => {
    const solution = 'GPYR YRGP PGRY RYPG';
    const boards = [...'YRGP'].flatMap((a) =>
        [...'YRGP'].flatMap((b) => [...'YRGP'].map((c) => [a, b, c, [...'YRGP'].find((d) => ![a, b, c].includes(d))])),
    );
    const colors = boards.filter((order) => new Set(order).size === 4);
    expect(colors.length).toBe(24);
    for (const order of colors) {
        const { pipes, flowers, isComplete } = Flow(
            board(solution.replace(/[YRGP]/g, (letter) => order['YRGP'.indexOf(letter)] ?? '')),
        );
        expect([pipes.size, flowers.size, isComplete]).toEqual([48, 8, true]);
    }
});

test.each([
    ['in the order of the taps', [3, 0, 7], [2, 0, 0, 1, 0, 0, 0, 3]],
    ['the last can be taken back', [3, 0, 0], [0, 0, 0, 1, 0, 0, 0, 0]],
    ['one before it stays', [3, 0, 3], [2, 0, 0, 1, 0, 0, 0, 0]],
    ['down to none', [3, 0, 0, 3], [0, 0, 0, 0, 0, 0, 0, 0]],
])('photos are numbered: %s', (_, taps, expected) => {
    expect(taps.reduce<readonly number[]>(TapPhoto, [0, 0, 0, 0, 0, 0, 0, 0])).toEqual(expected);
});

/** Which of its sides a cube shows in front, above and to the right. */
function seen(pose: Pose) {
    const names = ['R', 'U', 'F', 'L', 'D', 'B'];
    const ways = [...pose, ...pose.map(([x, y, z]) => [-x, -y, -z] as const)];
    const most = (value: (way: readonly [number, number, number]) => number) =>
        names[ways.reduce((best, way, place) => (value(way) > value(ways[best] ?? way) ? place : best), 0)];
    return [most(([, , z]) => z), most(([, y]) => y), most(([x]) => x)].join('');
}

test.each([
    ['a sideways pull brings the next side, and the top stays on top', [[100, 10]], 'LUF'],
    ['a pull downwards brings the top', [[-15, -100]], 'UBR'],
    ['a short one changes nothing', [[30, 20]], 'FUR'],
    [
        'what was spun and tipped lies on a side again',
        [
            [-110, 20],
            [10, 80],
            [90, 0],
        ],
        'FRD',
    ],
])('the cube in the hand: %s', (_, pulls, sides) => {
    const pose = pulls.reduce<Pose>(
        (last, [x = 0, y = 0]) => RestOf(Follow(last, { x, y }, (Math.hypot(x, y) * Math.PI) / 180)).rest,
        PoseOf(0),
    );
    expect(seen(pose)).toBe(sides);
});
