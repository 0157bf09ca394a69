import { expect, test } from 'vitest';
import { EPHLiquidType, TryDrip } from './TestPaper';

const { NONE, Liquid_2, Liquid_5 } = EPHLiquidType;

test.each([
    ['without a liquid', [NONE, NONE], 0, NONE, 'has no liquid'],
    ['onto a new strip', [NONE, Liquid_2], 0, Liquid_5, 'takes it'],
    ['onto a used strip', [Liquid_2, NONE], 0, Liquid_5, 'is used'],
    ['the same liquid on another strip', [Liquid_2, NONE], 1, Liquid_2, 'is tested already'],
    ['the same liquid on its own strip', [Liquid_2, NONE], 0, Liquid_2, 'is used'],
] as const)('%s', (_, strips, place, liquid, drip) => {
    expect(TryDrip(strips, place, liquid)).toBe(drip);
});
