import { beforeEach, expect, test, vi } from 'vitest';
import { StartEngine } from '../../engine/Engine';
import { HeadlessHost } from '../../engine/headless/HeadlessHost';
import { TweenBuilder } from './TweenBuilder';
import { TweenGroup } from './TweenGroup';
import { ELoopType, TweenTask } from './TweenTask';

let told: (string | number)[];

beforeEach(() => {
    StartEngine(new HeadlessHost());
    told = [];
});

function Task(set: (builder: TweenBuilder) => TweenBuilder) {
    const builder = new TweenBuilder(1000)
        .OnStart(() => told.push('start'))
        .OnUpdate((progress) => told.push(progress))
        .OnCompleted(() => told.push('done'))
        .OnCanceled(() => told.push('cancel'));
    return new TweenTask(set(builder).Build());
}

const OnLoop = (passes: number) => told.push(`loop ${passes}`);

test.each<[string, (builder: TweenBuilder) => TweenBuilder, number[], (string | number)[]]>([
    ['after its delay', (task) => task.SetDelay(500), [400, 100, 500, 500, 500], ['start', 0, 0.5, 1, 'done']],
    [
        'again and again',
        (task) => task.SetLoop(2, 500, ELoopType.RESTART, OnLoop),
        [500, 500, 400, 100, 1000],
        ['start', 0.5, 1, 'loop 1', 0, 1, 'done'],
    ],
    ['to and fro', (task) => task.SetLoop(-1, 0, ELoopType.YOYO), [1000, 250, 750, 250], ['start', 1, 0.75, 0, 0.25]],
    [
        'ever on',
        (task) => task.SetLoop(3, 0, ELoopType.INCREMENTAL),
        [1000, 500, 500, 1000],
        ['start', 1, 1.5, 2, 3, 'done'],
    ],
    ['one pass an update', (task) => task.SetLoop(3, 500), [2500, 1, 1, 500], ['start', 1, 1, 0.002]],
    ['by its own measure', (task) => task.OnEvaluate((elapsed) => elapsed / 10), [5, 5], ['start', 0.5, 1, 'done']],
])('a task runs %s', (_, set, updates, expected) => {
    const task = Task(set);
    task.Start();
    for (const time of updates) task.Update(time);
    expect(told).toEqual(expected);
});

test('only what has not ended can be cancelled, and only once', () => {
    const ended = Task((task) => task);
    ended.Start();
    ended.Update(1000);
    ended.Stop();
    const task = Task((other) => other);
    task.Stop();
    task.Stop();
    expect(told).toEqual(['start', 1, 'done', 'cancel']);
});

test('a callback that fails is logged once, and the task goes on', () => {
    const report = vi.spyOn(console, 'error').mockImplementation(() => {});
    const task = Task((builder) =>
        builder.OnUpdate(() => {
            throw new Error('broken');
        }),
    );
    task.Start();
    for (let i = 0; i < 4; i++) task.Update(250);
    expect(told).toEqual(['start', 'done']);
    expect(report).toHaveBeenCalledTimes(1);
    expect(report).toHaveBeenCalledWith(expect.stringContaining('[tween error] onUpdate: Error: broken'));
    report.mockRestore();
});

test('a group starts, pauses and resumes whoever joins it, and drops who has ended', () => {
    const group = new TweenGroup();
    const early = Task((task) => task);
    const late = Task((task) => task.SetDelay(500));
    group.Add(early);
    group.Update(100);
    expect(early.IsStarted).toBe(false);
    group.Start();
    group.Pause();
    group.Add(late);
    expect(late.IsPaused).toBe(true);
    group.Resume();
    group.Update(1000);
    expect(told).toEqual(['start', 1, 'done', 'start', 0.5]);
    expect([group.Length, group.Get(0)]).toEqual([1, late]);
    group.Stop();
    expect([told.at(-1), group.Length, group.IsStarted]).toEqual(['cancel', 0, false]);
});
