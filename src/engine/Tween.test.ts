import { beforeEach, expect, test, vi } from 'vitest';
import { DisplayNode } from './DisplayNode';
import { host, StartEngine, stage } from './Engine';
import { HeadlessHost } from './headless/HeadlessHost';
import { Sprite } from './Sprite';
import { Tween } from './Tween';

let node: DisplayNode;

beforeEach(() => {
    StartEngine(new HeadlessHost());
    node = new DisplayNode('card');
    stage.Root.Add(node);
});

/** What `look` says after each frame of a tenth of a second. */
function Tenths<T>(count: number, look: () => T) {
    return Array.from({ length: count }, () => {
        stage.Frame(0.1);
        return look();
    });
}

test.each<[string, () => Tween, (number | string)[]]>([
    ['goes where it should', () => new Tween(node).To(0.4, { X: 8 }), [2, 4, 6, 8, 8]],
    ['waits, then goes by so much', () => new Tween(node).Delay(0.15).By(0.1, { X: 8 }), [0, 4, 8]],
    ['repeats what came before', () => new Tween(node).By(0.1, { X: 1 }).Repeat(3).To(0.1, { X: 0 }), [1, 2, 3, 0, 0]],
    ['repeats without end', () => new Tween(node).To(0.1, { X: 1 }).To(0.1, { X: 0 }).Repeat(), [1, 0, 1, 0, 1]],
    ['eases', () => new Tween(node).To(0.2, { X: 4 }, 'quadIn').To(0.2, { X: 0 }, 'quadOut'), [1, 4, 1, 0]],
    [
        'goes on after the longest of several',
        () =>
            new Tween(node).Together(new Tween(node).By(0.25, { X: 5 }), new Tween(node).Delay(0.1)).By(0.1, { X: 4 }),
        [2, 4, 7, 9],
    ],
])('a tween %s', (_, make, places) => {
    make().Start();
    expect(Tenths(places.length, () => Number(node.X.toFixed(6)))).toEqual(places);
});

test('one long frame runs through all steps, in order', () => {
    const told: (string | number)[] = [];
    new Tween(node)
        .Run(0.2, (part) => told.push(part))
        .Call(() => told.push('middle'))
        .To(0.2, { Opacity: 0, Scale: 2 })
        .Call(() => told.push(node.Opacity, node.ScaleX, node.ScaleY))
        .Start();
    stage.Frame(5);
    expect(told).toEqual([1, 'middle', 0, 2, 2]);
});

test('one that starts within a frame has not lived through it', () => {
    const slow = new Tween(node).To(1, { X: 10 });
    host.clock.After(0, () => slow.Start());
    expect(Tenths(2, () => node.X)).toEqual([0, 1]);
});

test('colours blend', () => {
    const sprite = node.AddComponent(Sprite);
    new Tween(sprite).To(0.2, { Color: '#00ff80' }).Start();
    expect(Tenths(2, () => sprite.Color)).toEqual(['#80ffc0', '#00ff80']);
});

test.each<[string, (tween: Tween) => void]>([
    ['stopped', (tween) => tween.Stop()],
    ['stopped with all of its node', () => stage.Tweens.StopAll(node)],
    ['left without its node', () => node.Destroy()],
])('a tween that is %s stays where it is and reports nothing', (_, end) => {
    const done = vi.fn();
    const within = new Tween(node).To(0.2, { X: 2 });
    const tween = new Tween(node)
        .Together(within)
        .Call(() => end(tween))
        .To(0.1, { X: 9 })
        .Call(done);
    tween.Start();
    expect(Tenths(4, () => node.X)).toEqual([1, 2, 2, 2]);
    expect(done).not.toHaveBeenCalled();
    expect(tween.IsRunning).toBe(false);
});

test('a callback that fails is reported once, and what follows still comes', () => {
    const report = vi.spyOn(console, 'error').mockImplementation(() => {});
    const done = vi.fn();
    const Fail = () => {
        throw new Error('broken');
    };
    new Tween(node).Run(0.3, Fail).Call(done).Start();
    Tenths(4, () => {});
    expect(report).toHaveBeenCalledTimes(1);
    expect(done).toHaveBeenCalledTimes(1);
    report.mockRestore();
});

test('an endless tween without length does not hold up the frame', () => {
    const tick = vi.fn();
    new Tween(node).Call(tick).Repeat().Start();
    Tenths(3, () => {});
    expect(tick).toHaveBeenCalledTimes(3);
});
