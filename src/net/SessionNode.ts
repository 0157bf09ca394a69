import type { EventDispatcher } from '../core/events/EventDispatcher';
import { Log, LogError } from '../core/Log';
import { ToError } from '../core/ToError';
import type { SocketEnd } from '../engine/Host';
import { Heartbeat } from './Heartbeat';
import type { IMsg, IMsgGenerator } from './Msg';
import { type Frame, Magic, MsgBytesReader } from './MsgBytesReader';
import { MsgContext } from './MsgContext';
import {
    type AddressManifest,
    MsgType,
    type NetArguments,
    type NetArgumentsOf,
    NetEventDefine,
    type SessionSetting,
    SessionStatus,
} from './SessionDefine';
import { type RemoteEvents, WebSocketRemote } from './WebSocketRemote';

/** The notice of the gateway, which may answer any request. */
const GATEWAY_ERROR_ID = 1;

/**
 * One lasting connection with a game server: numbered requests, each with its response, and what the server tells by
 * itself. Whatever happens on the line reaches the program in the next frame; only the answer to the first request is
 * seen to at once.
 */
export class SessionNode implements RemoteEvents {
    private readonly _remote = new WebSocketRemote(this);
    private readonly _reader = new MsgBytesReader((frame) => this.ParseMessage(frame));
    private readonly _context = new MsgContext();
    private readonly _heartbeat: Heartbeat;
    private _queue: (() => void)[] = [];

    constructor(
        private readonly _generator: IMsgGenerator,
        private readonly _setting: SessionSetting,
        private readonly _bus: EventDispatcher<NetEventDefine, NetArguments>,
    ) {
        this._heartbeat = new Heartbeat(
            _setting,
            () => this._remote.Send(Uint8Array.of(Magic, MsgType.HEART_BEAT)),
            () => this.Tell(NetEventDefine.HEARTBEAT_TIMEOUT),
        );
    }

    get State() {
        return this._remote.Status;
    }

    Connect(address: AddressManifest) {
        this._remote.Connect(address);
    }

    Disconnect() {
        this._heartbeat.Stop();
        this._remote.Disconnect();
    }

    /** `filter` holds a request back while the last one waits for its response. Throws when it cannot be written. */
    Send(message: IMsg, filter: boolean) {
        if (this.State !== SessionStatus.CONNECTED) return this.Tell(NetEventDefine.CANT_SEND, message);
        if (filter && !this._context.CanSend) {
            const held = `[Session Send Filter] <${message.ProtocolID}> ${this._context.LastId}`;
            Log.Info(`${held} 消息发送过快，上条消息尚未回复导致消息被过滤，请稍后重发或不经过滤发送`);
            return this.Tell(NetEventDefine.MSG_FILTER);
        }
        const body = this._generator.GetLocalBuf(message);
        if (body.length > 0xffff) throw new Error(`a message of ${body.length} bytes fits no frame`);
        this._context.Push(message, filter);
        this._remote.Send(FrameRequest(message, body));
        this.Passed(NetEventDefine.REQUEST_SENT, 'Request', message);
    }

    /** Sees to what has happened, at least to one thing, until the frame's share of time is used up. */
    OnUpdate() {
        // The game's clock stands still within a frame.
        const end = Date.now() + this._setting.MsgFrameTimeLimit;
        do {
            const next = this._queue.shift();
            if (!next) return;
            Attend(next);
        } while (Date.now() <= end);
    }

    Dispose() {
        this.Disconnect();
        this._context.Reset();
        this._queue = [];
    }

    OnConnectStart() {
        this.Tell(NetEventDefine.CONNECT_START);
    }

    OnConnected() {
        this._reader.Reset();
        this._context.Reset();
        this.Tell(NetEventDefine.CONNECTED);
    }

    OnConnectFailed(end?: SocketEnd) {
        this.Tell(NetEventDefine.CONNECT_FAILED, end);
    }

    OnReceived(bytes: Uint8Array) {
        this._reader.Read(bytes);
    }

    OnError(reason: unknown) {
        this._heartbeat.Stop();
        this.Tell(NetEventDefine.ERROR, reason);
    }

    OnRemoteClosed(end: SocketEnd) {
        this._heartbeat.Stop();
        this.Tell(NetEventDefine.REMOTE_CLOSED, end);
    }

    private Tell<K extends NetEventDefine>(event: K, ...args: NetArgumentsOf<K>) {
        this._queue.push(() => this._bus.Dispatch(event, ...args));
    }

    private Passed(
        event: NetEventDefine.REQUEST_SENT | NetEventDefine.RESPONSE_RECVED | NetEventDefine.PUSH_RECVED,
        kind: string,
        message: IMsg,
    ) {
        const { Context: _, ...said } = message;
        if (this._setting.Debug) Log.Info(`[Session ${kind}]<${message.ProtocolID}> Body:${JSON.stringify(said)}`);
        this._heartbeat.Recv();
        this.Tell(event, message);
    }

    private ParseMessage({ type, head, body }: Frame) {
        if (type === MsgType.HEART_BEAT) return this._heartbeat.Recv();
        const isPush = type === MsgType.PUSH;
        const id = isPush ? 0 : head.getInt32(2);
        const protocol = head.getUint16(isPush ? 2 : 6);
        if (id < 0) {
            const lengths = `HeadLen:${head.byteLength} MsgLen:${body.length}`;
            Log.Error(`[Session] seq:${id} ${lengths} 抛弃一条非客户端请求,服务端私自发送来的消息`);
            return;
        }
        const request = isPush ? undefined : this._context.Pop(id);
        if (!isPush) this.Compare(id, protocol, request);
        let message: IMsg;
        try {
            const read = this._generator.GetRemote(protocol, body);
            message = { ...read, InstanceID: id, Context: request?.Context };
        } catch (thrown) {
            Log.Error(`[Session] 解析 msg ${protocol} Excep出错 可能是双端proto文件没有同步`, ToError(thrown).message);
            if (!isPush) this._context.Answered(id);
            this.Tell(NetEventDefine.MSG_EXCEPTION, { ErrMsg: '消息解析失败', InstanceID: id });
            return;
        }
        if (protocol === 0 && id === 0) {
            Attend(() => this.Process(message, MsgType.RESPONSE));
            if (this.State === SessionStatus.CONNECTED) this._heartbeat.Start();
        } else this._queue.push(() => this.Process(message, type));
    }

    /** A response must belong to a request, and to the same message. */
    private Compare(id: number, protocol: number, request: IMsg | undefined) {
        if (request?.ProtocolID === protocol) return;
        if (protocol !== GATEWAY_ERROR_ID) {
            const what = request ? `ProtoID和Seq没有对应 seq-ProtoID:${request.ProtocolID}` : 'seq没有对应的contextInf';
            Log.Error(`[Session] [Response] seq:${id} protoid:${protocol} ${what}`);
        } else if (!request) return;
        this.Tell(NetEventDefine.SEQ_ERROR);
    }

    private Process(message: IMsg, type: MsgType) {
        const { ProtocolID, InstanceID, code, info } = message;
        if (type === MsgType.PUSH) this.Passed(NetEventDefine.PUSH_RECVED, 'Push', message);
        else {
            this._context.Answered(InstanceID);
            this.Passed(NetEventDefine.RESPONSE_RECVED, 'Response', message);
        }
        if (code) Log.Error(`protoID: ${ProtocolID} seq: ${InstanceID} code: ${code} info: ${info}`);
        this._generator.GetMsgController(ProtocolID)(message, type);
    }
}

function Attend(action: () => void) {
    try {
        action();
    } catch (thrown) {
        LogError('Session', thrown);
    }
}

/** Magic, type, number, message, length, body; the highest byte first. */
function FrameRequest({ InstanceID, ProtocolID }: IMsg, body: Uint8Array) {
    const bytes = new Uint8Array(10 + body.length);
    const head = new DataView(bytes.buffer);
    head.setUint8(0, Magic);
    head.setUint8(1, MsgType.REQUEST << 6);
    head.setUint32(2, InstanceID);
    head.setUint16(6, ProtocolID);
    head.setUint16(8, body.length);
    bytes.set(body, 10);
    return bytes;
}
