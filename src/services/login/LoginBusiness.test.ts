import { beforeEach, expect, test, vi } from 'vitest';
import { EventDefine } from '../../core/events/EventDefine';
import { EventSingle } from '../../core/events/EventSingle';
import { ForgetSingletons } from '../../core/Singleton';
import { TimerMgr } from '../../core/time/TimerMgr';
import { EParamKeys } from '../../data/remote/RemoteConfigKeys';
import { RemoteConfigMgr } from '../../data/remote/RemoteConfigMgr';
import { StartEngine } from '../../engine/Engine';
import { HeadlessHost } from '../../engine/headless/HeadlessHost';
import { NodeContext } from '../../view/NodeContext';
import type { UIKey } from '../../view/UIKey';
import { LoginBusiness } from './LoginBusiness';

const Hour = 3600_000;
let host: HeadlessHost;
let happened: string[];

beforeEach(() => {
    ForgetSingletons();
    host = new HeadlessHost();
    StartEngine(host);
    happened = [];
    const asked = [
        EventDefine.REFRESH_REMOTE_CONFIG,
        EventDefine.FORCE_REFRESH_SERVER_TIME,
        EventDefine.RESET_PRE_OPENING_TIME,
        EventDefine.ALERT_OPEN,
    ] as const;
    for (const event of asked) EventSingle.Instance.On(event, null, () => happened.push(EventDefine[event]));
});

function Enter() {
    const business = new LoginBusiness();
    business.Context = new NodeContext();
    const opened = new Set<UIKey>();
    vi.spyOn(business.Context.UI, 'OpenAsync').mockImplementation((key: UIKey) => {
        opened.add(key);
        happened.push(key.name);
        return undefined;
    });
    vi.spyOn(business.Context.UI, 'IsOpened').mockImplementation((key) => opened.has(key));
    business.OnEnable();
}

/** What follows from an event. */
function After(
    event:
        | EventDefine.PRE_OPENING_TIMEOUT
        | EventDefine.REFRESH_REMOTE_CONFIG_COMPLETED
        | EventDefine.REFRESH_SERVER_TIME_SUCCESS
        | EventDefine.REFRESH_SERVER_TIME_ERROR,
) {
    happened.length = 0;
    EventSingle.Instance.Dispatch(event);
    return happened;
}

function OpenAt(time: number | string) {
    RemoteConfigMgr.Instance.SetParamValue(EParamKeys.OPEN_SERVER_TIME, `${time}`);
}

test.each([
    ['a browser', { name: 'browser' }],
    ['an app for developers', { name: 'android', isDevelopment: true }],
])('%s shows the title at once', (_, system) => {
    Object.assign(host.system, system);
    OpenAt(host.clock.Now + Hour);
    Enter();
    expect(happened).toEqual(['LoginView']);
});

test('a store build counts down to its opening, asks again when it is reached, and follows a new date', () => {
    Object.assign(host.system, { name: 'android' });
    OpenAt(host.clock.Now + Hour);
    Enter();
    expect(happened).toEqual(['PreOpeningView']);

    host.clock.Now += Hour;
    expect(After(EventDefine.PRE_OPENING_TIMEOUT)).toEqual(['REFRESH_REMOTE_CONFIG']);
    OpenAt(host.clock.Now + Hour);
    expect(After(EventDefine.REFRESH_REMOTE_CONFIG_COMPLETED)).toEqual(['FORCE_REFRESH_SERVER_TIME']);
    expect(After(EventDefine.REFRESH_SERVER_TIME_SUCCESS)).toEqual(['RESET_PRE_OPENING_TIME']);

    host.clock.Now += Hour;
    After(EventDefine.PRE_OPENING_TIMEOUT);
    After(EventDefine.REFRESH_REMOTE_CONFIG_COMPLETED);
    expect(After(EventDefine.REFRESH_SERVER_TIME_SUCCESS)).toEqual(['LoginView']);
    expect(After(EventDefine.REFRESH_SERVER_TIME_SUCCESS)).toEqual([]);
});

const { REFRESH_REMOTE_CONFIG_COMPLETED, REFRESH_SERVER_TIME_SUCCESS, REFRESH_SERVER_TIME_ERROR } = EventDefine;
test.each([
    ['counts down', Hour, [], true],
    ['asks whether the day has come', 0, [REFRESH_REMOTE_CONFIG_COMPLETED], true],
    ['could play anyway', 0, [REFRESH_REMOTE_CONFIG_COMPLETED, REFRESH_SERVER_TIME_SUCCESS], false],
] as const)('a store build without a network that %s', (_, opensIn, before, asks) => {
    Object.assign(host.system, { name: 'android' });
    OpenAt(host.clock.Now + opensIn);
    Enter();
    for (const event of before) After(event);
    expect(After(REFRESH_SERVER_TIME_ERROR)).toEqual(asks ? ['ALERT_OPEN'] : []);
    expect(TimerMgr.Instance.AutoRefreshServerTime).toBe(!asks);
});

test.each(['', 'soon', '0', '5'])('an opening time of "%s" is the built-in one, long past', (time) => {
    Object.assign(host.system, { name: 'ios' });
    OpenAt(time);
    Enter();
    expect(happened).toEqual(['REFRESH_REMOTE_CONFIG']);
});
