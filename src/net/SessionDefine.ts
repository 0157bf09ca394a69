import type { ArgumentsOf } from '../core/events/EventDispatcher';
import type { SocketEnd } from '../engine/Host';
import type { IMsg } from './Msg';

/** The state of the line. */
export enum SessionStatus {
    CONNECTING = 0,
    CONNECTED = 1,
    CLOSING = 2,
    CLOSED = 3,
}

/** What the two highest bits of a frame's second byte say. */
export enum MsgType {
    HEART_BEAT = 0,
    REQUEST = 1,
    RESPONSE = 2,
    PUSH = 3,
}

/** What the session tells the rest of the program, on the bus of `NetModule`. */
export enum NetEventDefine {
    CONNECT_START = 0,
    CONNECTED = 1,
    CONNECT_FAILED = 2,
    ERROR = 3,
    REMOTE_CLOSED = 4,
    REQUEST_SENT = 5,
    RESPONSE_RECVED = 6,
    PUSH_RECVED = 7,
    HEARTBEAT_TIMEOUT = 8,
    CANT_SEND = 9,
    SEQ_ERROR = 10,
    MSG_FILTER = 11,
    MSG_EXCEPTION = 12,
}

export interface NetArguments {
    /** Without an end where the platform gives none. */
    [NetEventDefine.CONNECT_FAILED]: [end?: SocketEnd];
    [NetEventDefine.ERROR]: [reason: unknown];
    [NetEventDefine.REMOTE_CLOSED]: [end: SocketEnd];
    [NetEventDefine.REQUEST_SENT]: [message: IMsg];
    [NetEventDefine.RESPONSE_RECVED]: [message: IMsg];
    [NetEventDefine.PUSH_RECVED]: [message: IMsg];
    [NetEventDefine.CANT_SEND]: [message: IMsg];
    [NetEventDefine.MSG_EXCEPTION]: [trouble: { ErrMsg: string; InstanceID: number }];
}

export type NetArgumentsOf<Key> = ArgumentsOf<NetArguments, Key>;

export class SessionSetting {
    /** Whether each message is logged with all that it says. */
    Debug = false;
    /** Milliseconds of a frame that go to the session's events. */
    MsgFrameTimeLimit = 33;
    Heartbeat_Timeout = 15000;
    Heartbeat_interval = 6000;
}

export interface AddressManifest {
    /** Scheme and host: "wss://game.example". */
    Address: string;
    Port: number;
}
