import { expect, test } from 'vitest';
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
