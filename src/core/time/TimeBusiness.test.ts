import { beforeEach, expect, test, vi } from 'vitest';
import { StartEngine } from '../../engine/Engine';
import { HeadlessHost } from '../../engine/headless/HeadlessHost';
import { EventDefine } from '../events/EventDefine';
import { EventSingle } from '../events/EventSingle';
import { ForgetSingletons } from '../Singleton';
import { TimeBusiness } from './TimeBusiness';
import { TimerMgr } from './TimerMgr';

const Url = 'https://time.test/now';
let host: HeadlessHost;
let events: string[];

beforeEach(() => {
    ForgetSingletons();
    host = new HeadlessHost();
    Object.assign(host.system, { name: 'android' });
    StartEngine(host);
    events = [];
    EventSingle.Instance.On(EventDefine.REFRESH_SERVER_TIME_SUCCESS, null, () => events.push('success'));
    EventSingle.Instance.On(EventDefine.REFRESH_SERVER_TIME_ERROR, null, () => events.push('error'));
});

function Answer(text: string, status = 200) {
    host.http.Answer = () => ({ status, headers: {}, text });
}

test.each<[string, number, number | null]>([
    ['{"data":{"t":"4000000000000"}}', 200, 4e12],
    ['{"data":{"t":4000000000000}}', 200, 4e12],
    ['{"data":{"t":"4000000000000"}}', 500, null],
    ['{"data":{"t":"soon"}}', 200, null],
    ['{"data":{}}', 200, null],
    ['null', 200, null],
    ['<html>', 200, null],
])('the reply %s with status %i gives %s', (text, status, expected) => {
    const report = vi.spyOn(console, 'error').mockImplementation(() => {});
    Answer(text, status);
    new TimeBusiness(Url).OnEnable();
    host.clock.Step(16);
    expect(events).toEqual([expected ? 'success' : 'error']);
    expect(TimerMgr.Instance.GetNowTime()).toBe(expected ?? host.clock.Now);
    expect(report).toHaveBeenCalledTimes(expected ? 0 : 1);
    report.mockRestore();
});

test('the time is asked for once a minute, on return and on request, but never twice at once', () => {
    Answer('{"data":{"t":1}}');
    const business = new TimeBusiness(Url);
    const Asked = (act: () => void) => {
        host.http.sent.length = 0;
        act();
        host.clock.Step(16);
        return host.http.sent.length;
    };
    const Show = () => EventSingle.Instance.Dispatch(EventDefine.APP_SHOW);
    const Force = () => EventSingle.Instance.Dispatch(EventDefine.FORCE_REFRESH_SERVER_TIME);
    const Minute = () => {
        business.OnUpdate(59);
        business.OnUpdate(1);
    };
    expect(Asked(() => [business.OnEnable(), Show(), Force()])).toBe(1);
    expect([Show, Force, Minute].map(Asked)).toEqual([1, 1, 1]);
    TimerMgr.Instance.AutoRefreshServerTime = false;
    expect([Show, Force, Minute].map(Asked)).toEqual([0, 1, 0]);
    business.EndSubscriptions();
    expect([Show, Force].map(Asked)).toEqual([0, 0]);
});

test('without a service the device time serves, at once', () => {
    new TimeBusiness().OnEnable();
    expect(events).toEqual(['success']);
    expect(host.http.sent).toEqual([]);
});
