import { beforeEach, expect, test, vi } from 'vitest';
import type { BaseBusiness } from '../core/BaseBusiness';
import type { BusinessGroup } from '../core/BusinessGroup';
import { EventDefine } from '../core/events/EventDefine';
import { EventSingle } from '../core/events/EventSingle';
import { Node } from '../core/Node';
import { ForgetSingletons } from '../core/Singleton';
import { TimerMgr } from '../core/time/TimerMgr';
import { EModuleKeys } from '../data/remote/RemoteConfigKeys';
import { RemoteConfigMgr } from '../data/remote/RemoteConfigMgr';
import { StartEngine } from '../engine/Engine';
import { HeadlessHost } from '../engine/headless/HeadlessHost';
import { NetModule } from '../net/NetModule';
import { AnySDK } from '../platform/AnySDK';
import { AdType, type SDKAdParam } from '../platform/ISDKAd';
import { LogoutReason } from '../platform/ISDKChannel';
import { ENetworkType } from '../platform/ISDKDevice';
import { WebBrowserSDKChannel } from '../platform/web/WebBrowserSDKChannel';
import { AdDataMgr } from '../state/AdDataMgr';
import { UserDataMgr } from '../state/UserDataMgr';
import type { AlertOptions } from '../view/AlertMgr';
import { NodeContext } from '../view/NodeContext';
import { TransitionDataMgr } from '../view/TransitionDataMgr';
import { UIMgr } from '../view/UIMgr';
import { AdBusiness } from './AdBusiness';
import { LogBusiness } from './LogBusiness';
import { LoginChannelBusiness } from './login/LoginChannelBusiness';
import { ShortcutBusiness } from './ShortcutBusiness';

let host: HeadlessHost;
let alerts: AlertOptions[];

beforeEach(() => {
    ForgetSingletons();
    host = new HeadlessHost();
    StartEngine(host);
    alerts = [];
    EventSingle.Instance.On(EventDefine.ALERT_OPEN, null, (alert) => alerts.push(alert));
});

function Run(business: BaseBusiness) {
    const node = new (class extends Node {
        protected override RegisterBusiness(group: BusinessGroup) {
            group.AddBusiness(business);
        }
    })(new NodeContext());
    node.LoadAsync();
    node.Enable();
    return node;
}

function Wait(ms: number) {
    host.clock.Step(ms);
    TimerMgr.Instance.OnUpdate(ms / 1000);
}

/** What is raised from now on, of these events. */
function Hear(...events: EventDefine[]) {
    const heard: string[] = [];
    for (const event of events) EventSingle.Instance.On(event, null, () => heard.push(EventDefine[event]));
    return heard;
}

const Raise = (event: EventDefine.SDK_INIT | EventDefine.SDK_LOGIN) => EventSingle.Instance.Dispatch(event);

test('the title signs in as soon as the platform is ready: the cover is off before it hears', () => {
    Run(new LoginChannelBusiness());
    const heard = Hear(EventDefine.MASK_SHOW, EventDefine.MASK_HIDE, EventDefine.ARCHIVE_REMOTE_CHECK);
    EventSingle.Instance.On(EventDefine.SDK_INIT_RESULT, null, () => {
        heard.push('title');
        Raise(EventDefine.SDK_LOGIN);
    });
    Raise(EventDefine.SDK_INIT);
    expect(heard).toEqual(['MASK_SHOW', 'MASK_HIDE', 'title', 'MASK_SHOW']);
    Wait(1000);
    expect(heard.slice(4)).toEqual(['ARCHIVE_REMOTE_CHECK']);
    expect(UserDataMgr.Instance.UserId).toBe('testBrowserUID');
    Wait(1501);
    expect(heard.slice(5)).toEqual(['MASK_HIDE']);
});

test('while the platform is busy nobody asks it again, and a failure gives the title back and offers a retry', () => {
    Run(new LoginChannelBusiness());
    const login = vi.spyOn(AnySDK.Instance.SDKChannel, 'Login').mockImplementation(() => {});
    Raise(EventDefine.SDK_LOGIN);
    Raise(EventDefine.SDK_LOGIN);
    Raise(EventDefine.SDK_INIT);
    expect(login).toHaveBeenCalledTimes(1);
    expect(AnySDK.Instance.HasInit).toBe(false);
    EventSingle.Instance.Dispatch(EventDefine.SDK_LOGIN_RESULT, false, new Error('no line'));
    expect(alerts[0]?.Content).toContain('no line');
    expect(UserDataMgr.Instance.UserId).toBe(UserDataMgr.DEFAULT_USER);
    alerts[0]?.RightOption?.Callback?.();
    expect(login).toHaveBeenCalledTimes(2);
});

test('a game server that no longer knows the player makes them sign in again, on a new line', () => {
    Run(new LoginChannelBusiness());
    const login = vi.spyOn(AnySDK.Instance.SDKChannel, 'Login').mockImplementation(() => {});
    const leave = vi.spyOn(NetModule.Instance, 'Disconnect');
    EventSingle.Instance.Dispatch(EventDefine.INTEGRAL_CONNECT);
    expect([leave.mock.calls.length, login.mock.calls.length]).toEqual([1, 1]);
});

test('who signs out is nobody, and the game saves and returns to the title, in a fade as soon as that is over', () => {
    Run(new LoginChannelBusiness());
    Raise(EventDefine.SDK_INIT);
    UserDataMgr.Instance.UserId = 'me';
    const heard = Hear(EventDefine.ARCHIVE_SAVE, EventDefine.SHOW_SHADY_TRANSITION, EventDefine.MASK_SHOW);
    const { SDKChannel } = AnySDK.Instance;
    // A fade into the next room would not hear of another.
    TransitionDataMgr.Instance.InShady = true;
    if (SDKChannel instanceof WebBrowserSDKChannel) SDKChannel.Logout();
    Wait(1000);
    expect(UserDataMgr.Instance.UserId).toBe('');
    expect(heard).toEqual(['ARCHIVE_SAVE']);
    TransitionDataMgr.Instance.InShady = false;
    Wait(1000);
    expect(heard).toEqual(['ARCHIVE_SAVE', 'SHOW_SHADY_TRANSITION']);
});

test('whoever changes the account, and then does not, signs in at the title; nobody is asked while the platform is at it', () => {
    const channel = new LoginChannelBusiness();
    Run(channel);
    const login = vi.spyOn(AnySDK.Instance.SDKChannel, 'Login').mockImplementation(() => {});
    const asked = () => {
        Raise(EventDefine.SDK_LOGIN);
        return login.mock.calls.length;
    };
    for (let times = 0; times < 2; times++) channel.onLogout(LogoutReason.SwitchesAccount);
    expect(asked()).toBe(0);
    Wait(10_001);
    expect(asked()).toBe(1);
});

test('players who have signed in are remembered, each once, in the next run too', () => {
    for (const id of ['a', 'b', 'a']) UserDataMgr.Instance.UserId = id;
    ForgetSingletons();
    const users = UserDataMgr.Instance;
    users.OnLoadAsync();
    expect(['a', 'b', 'c'].map((id) => users.HasLogined(id))).toEqual([true, true, false]);
    expect(host.store.Get('USER_INFO')).toBe('["a","b"]');
});

/** Asks for an ad on a platform whose answers the test gives. */
function AskForAd(type = AdType.Rewarded) {
    const shown: SDKAdParam[] = [];
    vi.spyOn(AnySDK.Instance.SDKAd, 'ShowGroup').mockImplementation((ad) => shown.push(ad));
    const told: string[] = [];
    EventSingle.Instance.Dispatch(EventDefine.SHOW_AD, {
        type,
        onCompleted: () => told.push('completed'),
        onCanceled: () => told.push('canceled'),
    });
    return { shown, told };
}

const IsBlocked = () => UIMgr.Instance.BlockInput.Node.Active;

test('in a browser the reward comes at once, and only once, even if taking it fails', () => {
    Run(new AdBusiness());
    const onCompleted = vi.fn(() => {
        throw new Error('the hint is missing');
    });
    EventSingle.Instance.Dispatch(EventDefine.SHOW_AD, { type: AdType.Rewarded, onCompleted });
    expect(onCompleted).toHaveBeenCalledTimes(1);
    expect(IsBlocked()).toBe(false);
});

test('touches wait for the end of an ad; one that was left early gives nothing', () => {
    Run(new AdBusiness());
    const { shown, told } = AskForAd();
    expect([shown[0]?.group, IsBlocked(), told]).toEqual(['Group1', true, []]);
    shown[0]?.Close(false);
    expect([IsBlocked(), told]).toEqual([false, ['canceled']]);
});

test('where there are no ads, and for those that nobody can show, the reward is given', () => {
    Run(new AdBusiness());
    expect(AskForAd(AdType.Banner)).toEqual({ shown: [], told: ['completed'] });
    RemoteConfigMgr.Instance.SetModuleEnable(EModuleKeys.NO_AD, true);
    expect(AskForAd()).toEqual({ shown: [], told: ['completed'] });
    expect(IsBlocked()).toBe(false);
});

test('a failed ad can be tried again; on one store the third failure counts as watched', () => {
    Run(new AdBusiness());
    vi.spyOn(AnySDK.Instance.SDKChannel, 'GetRetailId').mockReturnValue('7');
    const network = vi.spyOn(AnySDK.Instance.SDKDevice, 'GetNetworkType');
    expect(AnySDK.Instance.SDKDevice.GetNetworkType().Result).toBe(ENetworkType.WIFI);
    network.mockClear();
    const { shown, told } = AskForAd();
    for (const failures of [1, 2, 3]) {
        shown.at(-1)?.Error('empty', 1);
        expect(alerts.length).toBe(Math.min(failures, 2));
        if (failures < 3) {
            expect(IsBlocked()).toBe(false);
            alerts.at(-1)?.LeftOption?.Callback?.();
            Wait(3001);
            expect([IsBlocked(), shown.length]).toEqual([true, failures + 1]);
        }
    }
    expect([told, IsBlocked()]).toEqual([['completed'], false]);
});

test('one store asks about personal ads before the first; a full sticker book is only spoken of where it can be ranked', () => {
    Run(new AdBusiness());
    vi.spyOn(AnySDK.Instance.SDKChannel, 'GetRetailId').mockReturnValue('12');
    const ask = vi.spyOn(AnySDK.Instance.SDKChannel, 'showOpenBidding').mockImplementation((answer) => answer(false));
    expect([AskForAd().shown.length, AskForAd().shown.length, ask.mock.calls.length]).toEqual([1, 1, 1]);
    expect(AdDataMgr.Instance.IsPersonalized).toBe(false);

    for (let i = 0; i < 15; i++) AdDataMgr.Instance.UnlockSticker();
    EventSingle.Instance.Dispatch(EventDefine.ARCHIVE_UDPATE);
    expect(alerts).toEqual([]);
    host.system.settings = { ...host.system.settings, gatewayUrl: 'https://gate.test' };
    for (let reading = 0; reading < 3; reading++) EventSingle.Instance.Dispatch(EventDefine.ARCHIVE_UDPATE);
    expect(alerts.length).toBe(3);
});

test('uncaught errors are reported once the platform is ready', () => {
    Run(new LogBusiness());
    const report = vi.spyOn(AnySDK.Instance.SDKLog, 'LogException');
    host.system.events.Emit('error', new Error('early'));
    expect(report).not.toHaveBeenCalled();
    AnySDK.Instance.SDKChannel.Init();
    host.system.events.Emit('error', new Error('late'));
    expect(report).toHaveBeenCalledWith(expect.stringContaining('late'));
});

test('Escape means back in a browser; on the desktop it leaves the full screen first, then asks, once', () => {
    Run(new ShortcutBusiness());
    const heard = Hear(EventDefine.BACKSPACE_KEY_UP);
    const Press = (key: string) => host.system.events.Emit('key', key);
    Press('a');
    Press('Escape');
    expect(heard).toEqual(['BACKSPACE_KEY_UP']);
    Object.assign(host.system, { name: 'steam' });
    Press('F11');
    expect(host.system.fullScreen).toBe(true);
    Press('Escape');
    expect([host.system.fullScreen, alerts.length]).toEqual([false, 0]);
    Press('Escape');
    Press('Escape');
    expect([heard.length, alerts.length]).toEqual([1, 1]);
    alerts[0]?.HideOption?.Callback?.(undefined);
    Press('Escape');
    expect(alerts.length).toBe(2);
});
