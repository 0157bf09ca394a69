import { expect, test } from 'vitest';
import { ConnectLineBoard, type Pair } from './ConnectLineBoard';
import { EDanceNumber } from './DanceNumberDefines';
import { PlanDance } from './DancePlan';
import type { Cell } from './TriangleGrid';
import { CatchingCell } from './UISuitcase';

const at = (x: number, y: number): Cell => ({ x, y });
const floor = [0, 1, 2, 3, 4].flatMap((y) => Array.from({ length: 9 - 2 * y }, (_, x) => at(x + y, y)));
/** Red along the lower edge, blue above it. */
const pairs: readonly Pair[] = [
    [at(0, 0), at(4, 0)],
    [at(4, 2), at(7, 1)],
];
const lead = (board: ConnectLineBoard, ...way: readonly Cell[]) => way.map((cell) => board.Lead(cell)).join(' ');

test.each<[why: string, way: Cell[], steps: string]>([
    ['side by side', [at(1, 0), at(2, 0), at(2, 0)], 'grows grows stays'],
    ['up, where the triangle stands', [at(1, 0), at(2, 0), at(2, 1)], 'grows grows ends'],
    ['past a cell', [at(2, 0)], 'ends'],
    ['back over its own path', [at(1, 0), at(0, 0)], 'grows ends'],
    ['up, where the triangle hangs', [at(1, 0), at(1, 1)], 'grows grows'],
    ['to the partner, and further', [at(1, 0), at(2, 0), at(3, 0), at(4, 0), at(5, 0)], 'grows grows grows joins off'],
])('leading a plug %s', (_, way, steps) => {
    const board = new ConnectLineBoard(floor, pairs);
    expect(board.Take(at(0, 0))).toBe(0);
    expect(lead(board, ...way)).toBe(steps);
});

test('a path goes on from the end at which it was begun; one that has not grown is free again', () => {
    const board = new ConnectLineBoard(floor, pairs);
    board.Take(at(0, 0));
    board.LetGo(at(0, 0));
    expect(board.Take(at(4, 0))).toBe(1);
    lead(board, at(3, 0));
    board.LetGo(at(3, 0));
    expect([board.Take(at(0, 0)), board.Take(at(3, 0))]).toEqual([undefined, 1]);
    board.Reset();
    expect(board.Take(at(0, 0))).toBe(0);
});

test('all are joined when every pair is, whatever else is in the hand; and full is another matter', () => {
    const board = new ConnectLineBoard(floor, pairs);
    board.Take(at(0, 0));
    lead(board, at(1, 0), at(2, 0), at(3, 0), at(4, 0));
    board.Take(at(4, 2));
    expect(board.AreAllJoined).toBe(false);
    expect(lead(board, at(4, 1), at(5, 1), at(6, 1), at(7, 1))).toBe('grows grows grows joins');
    expect([board.AreAllJoined, board.IsFull]).toEqual([true, false]);
});

test.each([
    ['just near enough', [44.9, 0], 0],
    ['just too far', [45, 0], undefined],
    ['at a cell that is taken', [100, 0], undefined],
    ['between a taken cell and a free one', [140, 0], undefined],
    ['at the free one behind it', [180, 0], 2],
])('a thing let go %s', (_, [x = 0, y = 0], caught) => {
    const cells = [0, 100, 180].map((left, place) => ({ place: { x: left, y: 0 }, isFree: place !== 1 }));
    const cell = CatchingCell({ x, y }, cells, 45);
    expect(cell && cells.indexOf(cell)).toBe(caught);
});

test('figures come one after the other, and each cell of theirs blinks before they go', () => {
    const { ONE, SEVEN } = EDanceNumber;
    const song = {
        ...{ startBeat: 1.5, beatInterval: 5, totalTime: 9 },
        numbers: [
            { value: SEVEN, endTime: 4 },
            { value: ONE, endTime: 8 },
        ],
    };
    const plan = PlanDance(song, { cells: 25, pictures: 4, blink: 0.4, preludes: 2 }, () => 0);
    const [first, between, second] = [plan.slice(0, 7), plan.slice(7, 32), plan.slice(32)];
    expect(first.map(({ cell }) => cell)).toEqual([1, 2, 3, 8, 13, 18, 23]);
    expect([first[0]?.at, between[0]?.at, second[0]?.at]).toEqual([1.5, 4, 4.8]);
    for (const { at: start, times } of first) expect([times >= 1, start + times * 0.4 <= 4.001]).toEqual([true, true]);
    expect(second.map(({ cell }) => cell)).toEqual([2, 6, 7, 12, 17, 21, 22, 23]);
});
