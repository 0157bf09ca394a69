import { once } from 'node:events';
import type { AddressInfo } from 'node:net';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { WebSocket, WebSocketServer } from 'ws';
import { WebSockets } from '../browser/WebSockets';
import { EventDefine } from '../core/events/EventDefine';
import { EventSingle } from '../core/events/EventSingle';
import { ForgetSingletons } from '../core/Singleton';
import { TimerMgr } from '../core/time/TimerMgr';
import { StartEngine } from '../engine/Engine';
import { HeadlessHost } from '../engine/headless/HeadlessHost';
import { MsgBytesReader } from './MsgBytesReader';
import { NetModule } from './NetModule';
import { MsgConnRequest, ProtoMsgGenerator } from './ProtoMsgGenerator';
import { MsgType, NetEventDefine, SessionSetting, SessionStatus } from './SessionDefine';

const hex = (text: string) => Uint8Array.from(Buffer.from(text.replaceAll(' ', ''), 'hex'));

beforeEach(() => {
    ForgetSingletons();
});
afterEach(() => {
    vi.restoreAllMocks();
    vi.unstubAllGlobals();
});

describe('A stream is cut into frames, in whatever pieces it comes', () => {
    const heartbeat = '07 00';
    const push = '07 C0 0001 0000';
    const response = '07 80 00000005 0000 0002 08 03';
    test.each<[string, string, string[]]>([
        ['a heartbeat, then a push without a body', heartbeat + push, ['HEART_BEAT ', 'PUSH ']],
        [
            'a response between two heartbeats',
            heartbeat + response + heartbeat,
            ['HEART_BEAT ', 'RESPONSE 0803', 'HEART_BEAT '],
        ],
        ['the low bits of the type say nothing', '07 BF 00000005 0000 0001 FF', ['RESPONSE ff']],
        ['a request is no answer', `${push}07 40 00000000`, ['PUSH ']],
        ['a push that is longer than it says', `07 C0 0001 0001 AABB ${heartbeat}`, ['PUSH aa']],
    ])('%s', (_, stream, expected) => {
        StartEngine(new HeadlessHost());
        const bytes = hex(stream);
        const readIn = (pieces: Uint8Array[]) => {
            const seen: string[] = [];
            const reader = new MsgBytesReader(({ type, body }) =>
                seen.push(`${MsgType[type]} ${Buffer.from(body).toString('hex')}`),
            );
            for (const piece of pieces) reader.Read(piece);
            return seen;
        };
        for (let cut = 0; cut <= bytes.length; cut++)
            expect(readIn([bytes.subarray(0, cut), bytes.subarray(cut)]), `cut at ${cut}`).toEqual(expected);
        expect(readIn([...bytes].map((byte) => Uint8Array.of(byte)))).toEqual(expected);
    });
});

describe('A live session', () => {
    let server: WebSocketServer;
    let happened: string[];
    const net = () => NetModule.Instance;

    /** Frames go by while something is awaited. */
    const until = (what: string) =>
        vi.waitFor(() => {
            net().OnUpdate();
            expect(happened.splice(0, happened.indexOf(what) + 1)).toContain(what);
        });

    beforeEach(async () => {
        const host = new HeadlessHost();
        vi.stubGlobal('WebSocket', WebSocket);
        host.sockets = new WebSockets();
        StartEngine(host);
        server = new WebSocketServer({ port: 0, host: '127.0.0.1' });
        await once(server, 'listening');
        happened = [];
        net().Init(new ProtoMsgGenerator());
        for (const event of Object.values(NetEventDefine).filter((one) => typeof one === 'number'))
            net().Events.On(event, null, () => happened.push(NetEventDefine[event]));
        EventSingle.Instance.On(EventDefine.ROLE_LOGIN, null, () => happened.push('ROLE_LOGIN'));
        EventSingle.Instance.On(EventDefine.INTEGRAL_CONNECT, null, () => happened.push('INTEGRAL_CONNECT'));
    });
    afterEach(() => {
        net().Dispose();
        server.close();
    });

    async function connect() {
        const { port } = server.address() as AddressInfo;
        const arrived = once(server, 'connection');
        net().Connect({ Address: 'ws://127.0.0.1', Port: port });
        const [line] = (await arrived) as [WebSocket];
        const got: string[] = [];
        line.on('message', (data: Buffer) => got.push(data.toString('hex')));
        await until('CONNECTED');
        return { line, got };
    }

    test('logs in, asks, hears a push, loses the line and comes back', async () => {
        net().Send(new MsgConnRequest());
        await until('CANT_SEND');

        const first = await connect();
        net().Send(new MsgConnRequest());
        net().Send(new MsgConnRequest());
        await until('MSG_FILTER');
        await vi.waitFor(() => expect(first.got).toEqual(['07400000000000000000']));
        first.line.send(hex('07 80 00000000 0000 0000'));
        await until('ROLE_LOGIN');
        await vi.waitFor(() => expect(first.got[1], 'the heart beats from the answer on').toBe('0700'));

        const answered = vi.fn();
        net().Events.On(NetEventDefine.RESPONSE_RECVED, null, answered);
        net().Send(new MsgConnRequest('the second'));
        await vi.waitFor(() => expect(first.got[2]).toBe('07400000000100000000'));
        first.line.send(hex('07 80 00000001 0000 0005 0803 1201 21'));
        await until('RESPONSE_RECVED');
        await until('RESPONSE_RECVED');
        expect(answered).toHaveBeenLastCalledWith(
            expect.objectContaining({ InstanceID: 1, Context: 'the second', code: 3, info: '!' }),
        );

        first.line.send(hex('07 C0 0001 0000'));
        await until('INTEGRAL_CONNECT');
        first.line.send(hex('07 C0 0009 0000'));
        await until('MSG_EXCEPTION');
        first.line.terminate();
        await until('REMOTE_CLOSED');

        const second = await connect();
        net().Send(new MsgConnRequest());
        await vi.waitFor(() => expect(second.got, 'a new line counts from 0').toEqual(['07400000000000000000']));
        second.line.send(hex('FFFF 0740'));
        second.line.send(hex('07 C0 0001 0000'));
        await until('INTEGRAL_CONNECT');
        expect(net().State, 'what is no frame costs nobody the line').toBe(SessionStatus.CONNECTED);
    });

    test('only its own answer lets the next request pass, or three seconds', async () => {
        const { line, got } = await connect();
        net().Send(new MsgConnRequest());
        net().Send(new MsgConnRequest(), false);
        line.send(hex('07 80 00000001 0000 0000'));
        await until('RESPONSE_RECVED');
        net().Send(new MsgConnRequest());
        await until('MSG_FILTER');
        line.send(hex('07 80 00000000 0000 0000'));
        await until('RESPONSE_RECVED');
        net().Send(new MsgConnRequest());
        TimerMgr.Instance.OnUpdate(3.1);
        net().Send(new MsgConnRequest());
        const requests = () => got.filter((frame) => frame !== '0700').length;
        await vi.waitFor(() => expect(requests()).toBe(4));
    });

    test('a server that has fallen silent is noticed at the second time', async () => {
        const { line, got } = await connect();
        net().Send(new MsgConnRequest());
        line.send(hex('07 80 00000000 0000 0000'));
        await until('ROLE_LOGIN');
        await until('RESPONSE_RECVED');
        for (let second = 0; second < 22; second++) TimerMgr.Instance.OnUpdate(1);
        await vi.waitFor(() => expect(got.length).toBeGreaterThan(3));
        net().OnUpdate();
        expect(happened).not.toContain('HEARTBEAT_TIMEOUT');
        for (let second = 0; second < 16; second++) TimerMgr.Instance.OnUpdate(1);
        await until('HEARTBEAT_TIMEOUT');
    });

    test('a message too long for a frame is refused, and holds back nothing', async () => {
        net().Dispose();
        const generator = new ProtoMsgGenerator();
        generator.GetLocalBuf = ({ Context }) => new Uint8Array(Context as number);
        net().Init(generator, new SessionSetting());
        net().Events.On(NetEventDefine.CONNECTED, null, () => happened.push('CONNECTED'));
        const { got } = await connect();
        expect(() => net().Send(new MsgConnRequest(0x10000))).toThrow('65536');
        net().Send(new MsgConnRequest(0xffff));
        await vi.waitFor(() => expect(got[0]?.slice(0, 20)).toBe('0740000000000000ffff'));
    });
});
