import { expect, test } from 'vitest';
import { PassedPoints } from './Stroke';

/** A row of points, 100 apart. */
const points = [0, 100, 200].map((x) => ({ x, y: 0 }));
const at = (x: number, y = 0) => ({ x, y });

test.each([
    ['a touch near enough', at(0, 29), at(0, 29), [0]],
    ['one at exactly the distance', at(0, 30), at(0, 30), []],
    ['a quick finger is not seen at each point', at(-50), at(230), [0, 1, 2]],
    ['nor on its way back', at(230, 5), at(80, 5), [2, 1]],
    ['a way that passes beside them', at(0, 40), at(200, 40), []],
])('%s', (_, from, to, passed) => {
    expect(PassedPoints(points, from, to, 30)).toEqual(passed);
});
