import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { StartEngine } from '../../engine/Engine';
import { HeadlessHost } from '../../engine/headless/HeadlessHost';
import { ForgetSingletons } from '../Singleton';
import { ClockType } from './Clock';
import type { Timer } from './Timer';
import { TimerMgr } from './TimerMgr';
import { TimerProxy } from './TimerProxy';

let fired: string[];
const errors: unknown[] = [];

beforeEach(() => {
    ForgetSingletons();
    StartEngine(new HeadlessHost());
    fired = [];
    errors.length = 0;
    vi.spyOn(console, 'error').mockImplementation((line) => errors.push(line));
});

afterEach(() => {
    vi.restoreAllMocks();
});

const note = (name: string) => (count?: number) => {
    fired.push(count === undefined ? name : `${name}${count}`);
};

/** What fires in each frame, the frames given by their lengths in milliseconds. */
function Frames(...lengths: number[]) {
    return lengths.map((ms) => {
        fired = [];
        TimerMgr.Instance.OnUpdate(ms / 1000);
        return fired.join(' ');
    });
}

describe('a timer fires strictly after its time and once a frame', () => {
    test.each<[string, (mgr: TimerMgr) => Timer, number[], string[]]>([
        ['delay', (mgr) => mgr.AddDelayTimer(500, note('a')), [250, 250, 1, 1000], ['', '', 'a', '']],
        ['catching up', (mgr) => mgr.AddLooperTimer(100, note('a')), [350, 1, 1, 1, 60], ['a1', 'a2', 'a3', '', 'a4']],
        [
            'delay, then loop',
            (mgr) => mgr.AddDelayLooperTimer(20, 1000, 3, note('a')),
            [20, 1, 999, 1, 1000, 5000],
            ['', 'a1', '', 'a2', 'a3', ''],
        ],
        ['at once', (mgr) => mgr.AddDelayLooperTimer(0, 1000, -1, note('a')), [1, 999, 1], ['a1', '', 'a2']],
        ['none left', (mgr) => mgr.AddDelayLooperTimer(10, 10, 1, note('a')), [20, 20], ['a1', '']],
    ])('%s', (_, add, frames, expected) => {
        add(TimerMgr.Instance);
        expect(Frames(...frames)).toEqual(expected);
    });
});

test('the newest fires first, and one made by a timer waits for the next frame', () => {
    const mgr = TimerMgr.Instance;
    const old = mgr.AddLooperTimer(10, note('old'));
    mgr.AddDelayTimer(10, () => {
        fired.push('maker');
        mgr.AddDelayTimer(1, note('made'));
    });
    mgr.AddDelayTimer(10, note('new'));
    expect(Frames(20, 20)).toEqual(['new maker old1', 'made old2']);
    mgr.AddDelayTimer(1, () => old.Cancel());
    expect(Frames(20, 20)).toEqual(['', '']);
});

test('a paused timer keeps its place, and a fast one runs ahead', () => {
    const timer = TimerMgr.Instance.AddDelayTimer(1000, note('a'));
    timer.TimeScale = 2;
    Frames(400);
    timer.Pause();
    expect(Frames(5000)).toEqual(['']);
    timer.Resume();
    expect(Frames(100, 1)).toEqual(['', 'a']);
});

test('a timer that fails is logged once and ends alone', () => {
    TimerMgr.Instance.AddLooperTimer(10, note('good'));
    TimerMgr.Instance.AddLooperTimer(10, () => {
        throw new Error('broken');
    });
    expect(Frames(11, 11)).toEqual(['good1', 'good2']);
    expect(errors).toHaveLength(1);
    expect(errors[0]).toContain('定时器回调执行发生异常(1/-1) error: Error: broken');
});

test('a timer may end all timers, also those that the frame has yet to reach', () => {
    TimerMgr.Instance.AddDelayTimer(10, note('late'));
    TimerMgr.Instance.AddDelayTimer(10, () => TimerMgr.Instance.Dispose());
    expect(Frames(11, 11)).toEqual(['', '']);
});

test('a proxy takes its own timers and alarms with it', () => {
    const proxy = new TimerProxy();
    proxy.AddDelayTimer(10, note('mine'));
    proxy.AddAlarm(proxy.GetNowTime() + 10, note('my alarm'));
    TimerMgr.Instance.AddDelayTimer(10, note('free'));
    proxy.Dispose();
    proxy.AddDelayTimer(10, note('again'));
    expect(Frames(11)).toEqual(['again free']);
});

describe('clocks', () => {
    test('only the server clock leaves the device time, and both go on with it', () => {
        const host = new HeadlessHost(undefined, undefined, 5000);
        StartEngine(host);
        const mgr = TimerMgr.Instance;
        expect([mgr.GetNowTime(), mgr.GetNowTime(ClockType.Client)]).toEqual([5000, 5000]);
        mgr.SetTime(ClockType.Server, 90000);
        host.clock.Step(16);
        expect([mgr.GetNowTime(), mgr.GetNowTime(ClockType.Client)]).toEqual([90016, 5016]);
    });

    test('an alarm goes off on its very time, however the clock is set', () => {
        const mgr = TimerMgr.Instance;
        const now = mgr.GetNowTime();
        mgr.AddAlarm(now + 1000, note('exact'));
        expect(Frames(999, 1, 1)).toEqual(['', 'exact', '']);
        mgr.AddAlarm(now + 60000, note('set past'));
        mgr.SetTime(ClockType.Server, now + 70000);
        expect(Frames(1)).toEqual(['set past']);
    });
});
