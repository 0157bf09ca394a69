import { expect, test } from 'vitest';
import { HasCrossing, LineOptions, PointsInCircle, Switch } from './LineGraph';

const crosses = (swaps: readonly (readonly [string, string])[]) =>
    HasCrossing(
        LineOptions,
        swaps.reduce((points, [one, other]) => Switch(points, one, other), PointsInCircle()),
    );

test.each([
    ['as it begins', [], true],
    [
        'two of the three pairs',
        [
            ['1', '7'],
            ['3', '9'],
        ],
        true,
    ],
    [
        'all three pairs',
        [
            ['1', '7'],
            ['3', '9'],
            ['5', '11'],
        ],
        false,
    ],
    [
        'a pair that changes back',
        [
            ['1', '7'],
            ['3', '9'],
            ['5', '11'],
            ['5', '11'],
        ],
        true,
    ],
    [
        'the pairs of the other six pins',
        [
            ['0', '6'],
            ['2', '8'],
            ['4', '10'],
        ],
        false,
    ],
] as const)('%s', (_, swaps, isTangled) => {
    expect(crosses(swaps)).toBe(isTangled);
});

test('threads that meet at a pin do not cross', () => {
    const [a, b] = LineOptions;
    expect(HasCrossing(a && b ? [a, b] : [], PointsInCircle())).toBe(false);
});
