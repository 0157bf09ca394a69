import { expect, test } from 'vitest';
import { ItemDefine } from '#numbers';
import { EatingStage, NextEatingStage } from './Eating';
import { CakeOf, Egg, IsBakedWell, ReadAmount } from './Recipes';

const { ITEM_25, ITEM_27, ITEM_32, ITEM_33, ITEM_34, ITEM_44, ITEM_45, ITEM_52, ITEM_53, ITEM_54 } = ItemDefine;

const matcha: [number, number][] = [
    [ITEM_32, 50],
    [Egg, 3],
    [ITEM_25, 300],
    [ITEM_33, 10],
    [ITEM_44, 45],
];
const cocoa: [number, number][] = [
    [ITEM_45, 120],
    [ITEM_27, 200],
    [ITEM_34, 25],
    [ITEM_32, 40],
    [Egg, 2],
];

test.each([
    ['poured in any order', matcha, ITEM_54],
    ['another cake', cocoa, ITEM_53],
    ['the sugar as it is printed', [[ITEM_32, 100], ...matcha.slice(1)], undefined],
    ['something is missing', matcha.slice(1), undefined],
    ['something else is in it, too', [...matcha, [ITEM_34, 5]], undefined],
    ['one egg too many, and no yoghurt', [...matcha.slice(0, 1), [Egg, 4], ...matcha.slice(3)], undefined],
] as [string, [number, number][], number | undefined][])('a bowl: %s', (_what, bowl, cake) => {
    expect(CakeOf(new Map(bowl))).toBe(cake);
});

test('the scale takes tens from 100 grams on, and five eggs at most', () => {
    const typed = ['0', '09', '99', '129', '999', '5000'];
    expect(typed.map((text) => ReadAmount(text, ITEM_32))).toEqual([0, 9, 99, 120, 500, 500]);
    expect(['3', '34'].map((text) => ReadAmount(text, Egg))).toEqual([3, 5]);
});

test('each cake wants heat and time of its own', () => {
    const dials = [ITEM_52, ITEM_53, ITEM_54, 0].map((cake) => {
        const good: string[] = [];
        for (let heat = 0; heat < 8; heat++)
            for (let time = 0; time < 8; time++) if (IsBakedWell(cake, heat, time)) good.push(`${heat}-${time}`);
        return good.join();
    });
    expect(dials).toEqual(['7-4', '5-5', '3-6', '']);
});

test('whoever breaks off the meal goes on where it stood', () => {
    const steps = ['isBaked', 'isOffered', 'isSitting', 'isEaten', 'isRemembered', 'isTold'] as const;
    const stages = [0, 1, 2, 3, 4, 5, 6].map((done) => {
        const [isBaked, isOffered, isSitting, isEaten, isRemembered, isTold] = steps.map((_, at) => at < done);
        return NextEatingStage({
            isBaked: !!isBaked,
            isOffered: !!isOffered,
            isSitting: !!isSitting,
            isEaten: !!isEaten,
            isRemembered: !!isRemembered,
            isTold: !!isTold,
        });
    });
    const { None, Offer, SitDown, Eat, Remember, Talk, Done } = EatingStage;
    expect(stages).toEqual([None, Offer, SitDown, Eat, Remember, Talk, Done]);
});
