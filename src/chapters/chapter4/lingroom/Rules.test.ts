import { expect, test } from 'vitest';
import { type Card, CommaCards, EUnoColor } from './CommaCards';
import { AreInOrder, PutDown, PutInPlace } from './GoodsOrder';
import { CircleAround, EBuilding } from './MapPlaces';

test.each([
    [0, 3, [1, 2, 3, 0, 4, 5, 6]],
    [3, 0, [3, 0, 1, 2, 4, 5, 6]],
    [6, 6, [0, 1, 2, 3, 4, 5, 6]],
])('good %i put where good %i stands', (good, place, order) => {
    expect(PutInPlace([0, 1, 2, 3, 4, 5, 6], good, place)).toEqual(order);
});

test('whoever fills a gap moves no other good', () => {
    expect(PutDown([0, 1, 2, 3, 4, 5, 6], 0, 2, [2, 6])).toEqual([2, 1, 0, 3, 4, 5, 6]);
    expect(PutDown([0, 1, 2, 3, 4, 5, 6], 0, 3, [2, 6])).toEqual([1, 2, 3, 0, 4, 5, 6]);
});

test.each([
    ['two missing', [2, 1, 4, 6, 3, 5, 0], [2, 6], true],
    ['two missing, one of the others out of order', [2, 4, 1, 6, 3, 5, 0], [2, 6], false],
    ['all there, one out of its place', [2, 1, 4, 6, 3, 5, 0], [], false],
])('goods with %s: in order? %s', (_, order, missing, isInOrder) => {
    expect(AreInOrder(order, missing, (goods) => goods.join('') === '1463502')).toBe(isInOrder);
});

const { Green, Red, Blue, Yellow } = EUnoColor;

/** As it lies on 绫花's table. */
const hands: readonly (readonly [EUnoColor, number])[][] = [
    [
        [Green, 2],
        [Green, 1],
        [Yellow, 8],
        [Red, 3],
        [Blue, 9],
    ],
    [
        [Green, 1],
        [Green, 8],
        [Yellow, 3],
        [Red, 9],
    ],
    [
        [Blue, 4],
        [Yellow, 0],
        [Blue, 8],
        [Red, 9],
    ],
];
const cards: readonly Card[] = hands.flatMap((hand, HeapId) =>
    hand.map(([UnoColor, UnoId]) => ({ HeapId, UnoColor, UnoId })),
);

test('the game has one way through, and what is left opens the drawer', () => {
    const played: number[] = [];
    for (let game = new CommaCards(cards, played); !game.IsOver; game = new CommaCards(cards, played)) {
        const choices = cards.filter(
            (card, place) => game.IsTurnOf(card) && game.Matches(card) && !played.includes(place),
        );
        expect(choices).toHaveLength(1);
        played.push(...choices.map((card) => cards.indexOf(card)));
    }
    const left = cards.filter((_, place) => !played.includes(place));
    expect([played.length, left.map((card) => card.UnoId).join('')]).toEqual([9, '2114']);
});

test('a circle is dashed all the way round, and grows while it is drawn', () => {
    const centre = { X: 100, Y: 0 };
    const whole = CircleAround(EBuilding.GM_ROAD_07, centre);
    const [first, last] = [whole[0], whole.at(-1)];
    expect(first?.[0]).toEqual({ x: 232, y: 0 });
    expect(last?.[1].y).toBeLessThan(0);
    expect(whole.length).toBe(Math.ceil((2 * Math.PI * 132) / 30));
    expect(CircleAround(EBuilding.GM_ROAD_07, centre, 0.5).length).toBe(whole.length / 2);
});
