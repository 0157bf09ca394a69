import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { StartEngine } from '../engine/Engine';
import { HeadlessHost } from '../engine/headless/HeadlessHost';
import { EventDefine } from './events/EventDefine';
import { EventSingle } from './events/EventSingle';
import { Log, LogError } from './Log';
import { ForgetSingletons } from './Singleton';

const lines: string[] = [];
const uploaded: unknown[][] = [];

beforeEach(() => {
    ForgetSingletons();
    StartEngine(new HeadlessHost(undefined, undefined, new Date(2024, 2, 5, 9, 7, 3, 45).getTime()));
    lines.length = 0;
    uploaded.length = 0;
    for (const channel of ['log', 'info', 'warn', 'error', 'debug'] as const) {
        vi.spyOn(console, channel).mockImplementation((line) => lines.push(`${channel} ${line}`));
    }
    EventSingle.Instance.On(EventDefine.LOG_UPLOAD, null, (...args: unknown[]) => uploaded.push(args));
});

afterEach(() => vi.restoreAllMocks());

const loop: { self?: unknown } = {};
loop.self = loop;

test.each<[unknown[], string]>([
    [['a', 1, true, [1, 2]], 'a 1 true 1,2'],
    [[0.5, null, undefined, 'b'], '0.5 null  b'],
    [[{ a: [1], b: [[2]] }], '{"a":1,"b":[[2]]}'],
    [[new Error('gone')], 'Error: gone'],
    [[loop], '[object Object]'],
])('%j reads %s', ([message, ...args], text) => {
    Log.Info(message, ...args);
    expect(lines).toEqual([`info [2024-03-05 9:7:3:45][Info]>>${text}`]);
    expect(uploaded).toEqual([[`[2024-03-05 9:7:3:45][Info]>>${text}`, 'Info']]);
});

test('failures go to the error channel, and what is switched off goes nowhere', () => {
    Log.Debug('a');
    Log.Warning('b');
    Log.Exception('c');
    LogError('Save', new TypeError('no room'));
    expect(lines).toHaveLength(2);
    expect(lines[0]).toMatch(/^error .*\[Exception]>>c$/);
    expect(lines[1]).toMatch(/^error .*\[Error]>>【Save】 TypeError message: no room,stack : TypeError/);
    expect(uploaded.map(([, level]) => level)).toEqual(['Exception', 'Error']);
});
