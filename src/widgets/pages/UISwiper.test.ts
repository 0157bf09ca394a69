import { beforeEach, expect, test } from 'vitest';
import { stage } from '../../engine/Engine';
import { AddControl, AddNode, Frames, Press, StartBench } from '../TestBench';
import { UISwiper } from './UISwiper';

beforeEach(() => {
    StartBench();
});

const names = ['a', 'b', 'c', 'd', 'e', 'f', 'g'];

function build(settings: object = {}) {
    const items = names.map((name) => AddNode(name));
    const swiper = AddControl(UISwiper, { items, size: 80, space: 20, ...settings });
    swiper.Node.Resize(2000, 700);
    /** Where each item stands, in steps of 100, and how large. */
    const look = () => items.map((item) => [Math.round(item.X) / 100, Math.round(item.ScaleX * 100) / 100]);
    const order = () => stage.Root.Children.map(({ Name: name }) => (names.includes(name) ? name : '')).join('');
    return { swiper, items, look, order };
}

test('the ring is closed, and who is nearest to the middle stands in front', () => {
    const { look, order } = build();
    const beside = [1, 2, 3, -3, -2, -1].map((steps) => [steps, 0.8]);
    expect([look(), order()]).toEqual([[[0, 1], ...beside], 'edfcgba']);
});

test.each([
    ['follows the finger, and comes to rest at the nearest', -240, [-2.4, 0.8], 'c'],
    ['goes on from the last to the first', 60, [0.6, 0.88], 'g'],
    ['loses nothing of a wide swipe past its end', 230, [2.3, 0.8], 'f'],
])('it %s', (_, way, first, middle) => {
    const { look, order } = build();
    stage.Pointer.Down(1, 0, 300);
    stage.Pointer.Move(1, way, 300);
    expect(look()[0]).toEqual(first);
    stage.Pointer.Up(1, way, 300);
    Frames(30);
    expect([look()[names.indexOf(middle)], order().at(-1)]).toEqual([[0, 1], middle]);
});

test('a card at the side comes when it is tapped, the short way round, also one that was added', () => {
    const { look, swiper } = build();
    Press(-200, 0);
    Frames(30);
    expect(look()[5]).toEqual([0, 1]);
    Press(200, 0);
    Frames(30);
    expect(look()[0]).toEqual([0, 1]);
    const late = AddNode('h');
    swiper.Add(late);
    Press(-100, 0);
    Frames(30);
    expect(late.X).toBeCloseTo(0);
});

test('a touch stops the ring where it is, and the next showing begins anew', () => {
    const { swiper, items, look } = build({ index: 3, direction: 1 });
    Press(0, 0, 0, -140);
    stage.Pointer.Down(1, 0, 0);
    Frames(30);
    expect(Math.round(items[3]?.Y ?? 0)).toBe(-140);
    swiper.Node.Active = false;
    swiper.Node.Active = true;
    expect(look().map(([, scale]) => scale)).toEqual([0.8, 0.8, 0.8, 1, 0.8, 0.8, 0.8]);
});
