import { beforeEach, expect, test, vi } from 'vitest';
import { EventDefine } from '../core/events/EventDefine';
import { EventSingle } from '../core/events/EventSingle';
import { ForgetSingletons } from '../core/Singleton';
import { TimerMgr } from '../core/time/TimerMgr';
import { TimerProxy } from '../core/time/TimerProxy';
import { StartEngine } from '../engine/Engine';
import type { SocketEvents } from '../engine/Host';
import { HeadlessHost } from '../engine/headless/HeadlessHost';
import { HTTP_GET } from '../net/Http';
import { NetModule } from '../net/NetModule';
import { MsgConnRequest, ProtoMsgGenerator } from '../net/ProtoMsgGenerator';
import { NetEventDefine } from '../net/SessionDefine';
import { NodeContext } from '../view/NodeContext';
import { NetLoadingBusiness } from './NetLoadingBusiness';

let host: HeadlessHost;
let business: NetLoadingBusiness;
let isOpen: boolean;

beforeEach(() => {
    ForgetSingletons();
    host = new HeadlessHost();
    StartEngine(host);
    business = new NetLoadingBusiness();
    business.Context = new NodeContext();
    business.Timer = new TimerProxy();
    isOpen = false;
    vi.spyOn(business.Context.UI, 'OpenAsync').mockImplementation(() => {
        isOpen = true;
        return undefined;
    });
    vi.spyOn(business.Context.UI, 'Close').mockImplementation(() => {
        isOpen = false;
    });
    business.OnEnable();
});

/** Milliseconds go by, in frames. */
function pass(ms: number) {
    for (let gone = 0; gone < ms; gone += 20) {
        TimerMgr.Instance.OnUpdate(0.02);
        NetModule.Instance.OnUpdate();
        business.OnUpdate(0.02);
    }
    return isOpen;
}

test('a wait is covered after a tenth of a second, and no longer than it lasts', () => {
    HTTP_GET('https://a.test', { freed: true });
    expect(pass(400), 'nobody waits for it').toBe(false);
    HTTP_GET('https://a.test');
    expect(pass(80)).toBe(false);
    expect(pass(40)).toBe(true);
    host.clock.Step(16);
    expect(pass(20)).toBe(false);
    for (let time = 0; time < 5; time++) {
        HTTP_GET('https://a.test');
        expect(pass(60), 'short waits in a row').toBe(false);
        host.clock.Step(16);
    }

    EventSingle.Instance.Dispatch(EventDefine.NET_LOADING_SHOW, 'save');
    EventSingle.Instance.Dispatch(EventDefine.NET_LOADING_SHOW, 'save');
    expect(pass(120)).toBe(true);
    EventSingle.Instance.Dispatch(EventDefine.NET_LOADIND_HIDE, 'save');
    expect(pass(20)).toBe(false);
});

test('who waits on the line is uncovered by any answer, and when the game closes the line itself', () => {
    const net = NetModule.Instance;
    let line: SocketEvents | undefined;
    host.sockets = {
        Open: (_, events) => {
            line = events;
            return { Send() {}, Close() {} };
        },
    };
    net.Init(new ProtoMsgGenerator());
    const connect = () => net.Connect({ Address: 'wss://a.test', Port: 1 });
    connect();
    expect(pass(200), 'connecting').toBe(true);
    line?.opened();
    expect(pass(200)).toBe(false);
    net.Send(new MsgConnRequest());
    expect(pass(200)).toBe(true);
    const unreadable = Uint8Array.of(7, 0x80, 0, 0, 0, 0, 0, 9, 0, 0);
    line?.received(unreadable);
    expect(pass(40)).toBe(false);

    net.Send(new MsgConnRequest(), false);
    expect(pass(200)).toBe(true);
    net.Disconnect();
    expect(pass(40)).toBe(false);
    connect();
    line?.opened();
    expect(pass(200), 'a new line owes nothing').toBe(false);
});

test('a lost line is taken up three times without a word, then the player decides; a later loss begins anew', () => {
    const { Events } = NetModule.Instance;
    const told: string[] = [];
    EventSingle.Instance.On(EventDefine.NET_CONNECT, null, () => {
        told.push('connect');
        Events.Dispatch(NetEventDefine.CONNECT_START);
    });
    EventSingle.Instance.On(EventDefine.ALERT_OPEN, null, ({ Content }) => told.push(Content));
    Events.On(NetEventDefine.CANT_SEND, null, ({ InstanceID }) => told.push(`unsent ${InstanceID}`));
    for (const InstanceID of [4, 5]) Events.Dispatch(NetEventDefine.REQUEST_SENT, { ProtocolID: 9, InstanceID });

    Events.Dispatch(NetEventDefine.REMOTE_CLOSED, { code: 1006, reason: '' });
    pass(16_000);
    expect(told.splice(0)).toEqual(['unsent 4', 'unsent 5', 'connect', 'connect', 'connect', '连接超时']);
    expect(pass(20)).toBe(false);

    Events.Dispatch(NetEventDefine.CONNECT_FAILED);
    pass(100);
    Events.Dispatch(NetEventDefine.CONNECTED);
    expect(pass(20_000)).toBe(false);
    Events.Dispatch(NetEventDefine.CONNECT_FAILED);
    pass(100);
    expect(told).toEqual(['connect', 'connect']);
});
