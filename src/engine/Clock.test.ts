import { expect, test, vi } from 'vitest';
import { Clock } from './Clock';

test('dates are whole milliseconds, as saves keep them, however long the frames are', () => {
    const clock = new Clock(1_000);
    for (let frame = 0; frame < 60; frame++) {
        clock.Step(1000 / 60);
        expect(clock.Now % 1).toBe(0);
    }
    expect(clock.Now).toBe(2_000);
});

test('what comes due in one frame runs in the order in which it was set; what is set meanwhile waits', () => {
    const clock = new Clock();
    const ran: string[] = [];
    clock.After(20, () => ran.push('late'));
    clock.After(10, () => {
        ran.push('soon');
        clock.After(0, () => ran.push('next'));
    });
    clock.After(15, () => ran.push('never')).Cancel();
    clock.Step(50);
    expect(ran).toEqual(['late', 'soon']);
    clock.Step(0);
    expect(ran).toEqual(['late', 'soon', 'next']);
});

test('what fails takes nothing else along', () => {
    const log = vi.spyOn(console, 'error').mockImplementation(() => {});
    const clock = new Clock();
    const after = vi.fn();
    clock.After(0, () => {
        throw new Error('broken');
    });
    clock.After(0, after);
    clock.Step(1);
    expect([after.mock.calls.length, log.mock.calls.length]).toEqual([1, 1]);
});
