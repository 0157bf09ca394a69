import { beforeEach, expect, test } from 'vitest';
import { stage } from '../../engine/Engine';
import { Graphics } from '../../engine/Graphics';
import { AddControl, StartBench } from '../TestBench';
import { UIDrawingboard } from './UIDrawingboard';

beforeEach(() => {
    StartBench();
});

/** A board of 100 × 100 around the middle, and what each brush has drawn: its lines, by their points. */
function build() {
    const brushes = [AddControl(Graphics), AddControl(Graphics)];
    const board = AddControl(UIDrawingboard, { threshold: 2, brushes, colors: ['#111111', '#222222'], widths: [3, 9] });
    const lines = () =>
        brushes.map(({ Steps }) => {
            const drawn: number[][] = [];
            for (const step of Steps) {
                if (step.do === 'move') drawn.push([step.x]);
                if (step.do === 'line') drawn.at(-1)?.push(step.x);
            }
            return drawn;
        });
    return { board, lines };
}

function draw(...ways: number[]) {
    const [first = 0, ...rest] = ways;
    stage.Pointer.Down(1, first, 0);
    for (const x of rest) stage.Pointer.Move(1, x, 0);
    stage.Pointer.Up(1, rest.at(-1) ?? first, 0);
}

test.each([
    ['one line for one movement', [0, 10, 20], [[0, 10, 20]]],
    [
        'nothing over the edge and back',
        [0, 40, 80, 30, 20],
        [
            [0, 40],
            [30, 20],
        ],
    ],
    ['a tremble waits for the rest of the way', [0, 1, 10], [[0, 10]]],
])('draws %s', (_, way, expected) => {
    const { board, lines } = build();
    board.SetBrush(0);
    draw(...way);
    expect(lines()[0]).toEqual(expected);
});

test('each brush keeps its lines until all are wiped, and without a brush there are none', () => {
    const { board, lines } = build();
    draw(0, 10);
    board.SetBrush(0);
    draw(0, 10);
    board.SetBrush(1);
    draw(20, 30);
    expect(lines()).toEqual([[[0, 10]], [[20, 30]]]);
    board.Clear();
    draw(5, 15);
    expect(lines()).toEqual([[], [[5, 15]]]);
});
