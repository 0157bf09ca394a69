import { beforeEach, expect, test } from 'vitest';
import { DisplayNode } from '../../../engine/DisplayNode';
import { AddControl, Frames, StartBench } from '../../../widgets/TestBench';
import { WayTo } from './OpenerGrid';
import { UIDartGameContent } from './UIDartGameContent';
import { PointsAt } from './UIDartScoreArea';

beforeEach(() => {
    StartBench();
});

test.each([
    ['the middle', 0, 0, 50],
    ['the edge of the bull', 9, 0, 25],
    ['just beside it', 16, 0, 6],
    ['the inner ring', 0, 141, 60],
    ['behind the inner ring', 0, 156, 20],
    ['the outer ring', 0, -203, 6],
    ['beyond the rim', 0, 220, 0],
    ['on the left', -100, 0, 11],
    ['below', 0, -100, 3],
    ['the lower edge of the 6, for the board hangs askew', 100, -16, 6],
    ['and below that edge', 100, -17, 10],
])('a dart: %s', (_, x, y, points) => {
    expect(PointsAt(x, y)).toBe(points);
});

/** The openers as a new game has them. */
const row = [18, 19, 20, 21, 22, 23];

test.each([
    ['into the gap beside it', row, 18, 17, false, [17]],
    ['not while the bolt is in it', row, 18, 17, true, []],
    ['round a corner, and never across it', row, 18, 9, false, [17, 9]],
    ['not round a corner where the bolt is', row, 18, 9, true, []],
    ['not where another stands', row, 19, 20, false, []],
    ['not into the wood', row, 20, 12, false, []],
    ['not further than that', row, 18, 1, false, []],
    ['not from the end of a row to the beginning of the next', [7, 19, 20, 21, 22, 23], 7, 8, false, []],
    ['not out of the cabinet', [1, 19, 20, 21, 22, 23], 1, -1, false, []],
])('a letter opener slides: %s', (_, openers, from, to, isBolted, way) => {
    expect(WayTo(openers, from, to, isBolted)).toEqual(way);
});

test('the aim goes by time, however long the frames are', () => {
    const places = [1 / 60, 1 / 7].map((frame) => {
        StartBench();
        const handle = new DisplayNode('handle');
        const game = AddControl(UIDartGameContent, { handle, radius: 220 });
        game.DoStart();
        Frames(Math.round(7 / frame), frame);
        const hit = game.DoFire();
        expect([handle.X, handle.Y, game.DoFire()]).toEqual([hit?.x, hit?.y, undefined]);
        return [handle.X, handle.Y].map(Math.round);
    });
    expect(places[0]).toEqual(places[1]);
});
