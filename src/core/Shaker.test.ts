import { beforeEach, expect, test, vi } from 'vitest';
import { DisplayNode } from '../engine/DisplayNode';
import { StartEngine, stage } from '../engine/Engine';
import { HeadlessHost } from '../engine/headless/HeadlessHost';
import { EShakeDirection, ShakeNode } from './Shaker';

let node: DisplayNode;

beforeEach(() => {
    StartEngine(new HeadlessHost());
    node = new DisplayNode('keyhole');
    node.MoveTo(10, 20);
    stage.Root.Add(node);
});

/** Where the node is after each move's time. */
function Moves(count: number) {
    return Array.from({ length: count }, () => {
        stage.Frame(0.05);
        return `${Math.round(node.X - 10)},${Math.round(node.Y - 20)}`;
    });
}

test('a shake goes round three times, reports once, and can be repeated after a stop', () => {
    const done = vi.fn();
    const shaker = ShakeNode(node).OnCompleted(done);
    shaker.Start();
    const round = ['0,5', '5,0', '-5,0', '0,0'];
    expect(Moves(13)).toEqual([...round, ...round, ...round, '0,0']);
    expect(done).toHaveBeenCalledTimes(1);
    shaker.Start();
    expect(Moves(2)).toEqual(['0,0', '0,0']);
    shaker.Stop();
    shaker.Start();
    expect(Moves(2)).toEqual(['0,5', '5,0']);
});

test('an endless shake rests between its bursts, and a stop puts the node back', () => {
    const done = vi.fn();
    const shaker = ShakeNode(node).SetOffset(1).SetLoop(-1, 0.1).OnCompleted(done);
    shaker.SetShakeDirection(EShakeDirection.Left, EShakeDirection.Top).Start();
    expect(Moves(10)).toEqual(['-1,0', '0,1', '-1,0', '0,1', '-1,0', '0,1', '0,1', '0,1', '-1,0', '0,1']);
    expect(done).not.toHaveBeenCalled();
    shaker.Stop(true);
    expect([node.X, node.Y]).toEqual([10, 20]);
    expect(done).toHaveBeenCalledTimes(1);
});
