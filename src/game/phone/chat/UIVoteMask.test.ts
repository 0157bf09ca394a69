import { expect, test } from 'vitest';
import { AddControl, StartBench } from '../../../widgets/TestBench';
import { UIVoteMask } from './UIVoteMask';

test('a vote’s mask leans either way, follows its node, and is a plain box without a slant', () => {
    StartBench();
    const mask = AddControl(UIVoteMask, { offsetX: 10, topMargin: 5 });
    const corners = () => mask.Node.Outline?.map(({ x, y }) => [x, y]);
    expect(corners()).toEqual([
        [-50, -50],
        [40, -50],
        [50, 45],
        [-40, 45],
    ]);
    mask.Node.Resize(200, 100);
    mask.OffsetX = -10;
    expect(corners()).toEqual([
        [-90, -50],
        [100, -50],
        [90, 45],
        [-100, 45],
    ]);
    mask.OffsetX = 0;
    expect([mask.Node.Outline, mask.Node.Crops]).toEqual([null, true]);
});
