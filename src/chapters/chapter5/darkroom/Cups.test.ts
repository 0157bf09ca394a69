import { expect, test } from 'vitest';
import { Clock } from '../../../engine/Clock';
import { Cups } from './Cups';

test('whoever keeps an eye on the first cup finds the cat', () => {
    const dice = new Clock();
    dice.Seed(5);
    const cups = new Cups(() => dice.Random());
    const seen = [0, 1, 2];
    const ends = new Set<number>();
    for (let swap = 0; swap < 100; swap++) {
        const [front, back] = cups.Swap();
        [seen[front], seen[back]] = [seen[back] ?? 0, seen[front] ?? 0];
        expect([cups.Places, cups.CatPlace]).toEqual([seen, seen[0]]);
        ends.add(cups.CatPlace);
    }
    expect(ends.size).toBe(3);
});
