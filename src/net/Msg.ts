import type { MsgType } from './SessionDefine';

/** A message of the socket session: what its body carries, and three members that never travel in it. */
export interface IMsg {
    /** Which message it is. */
    readonly ProtocolID: number;
    /** Numbers a request and its response; 0 on a push. */
    InstanceID: number;
    /** The sender's own value for a request, given back with its response. */
    Context?: unknown;
    /** An answer's result; 0 is success. */
    readonly code?: number;
    readonly info?: string;
}

/** Knows the messages of one server. */
export interface IMsgGenerator {
    /** Reads a received body; throws when there is no such message. */
    GetRemote(protocol: number, body: Uint8Array): Omit<IMsg, 'InstanceID' | 'Context'>;
    /** Writes the body of a request; throws when there is no such request. */
    GetLocalBuf(message: IMsg): Uint8Array;
    /** What a received message does; throws when nobody knows. */
    GetMsgController(protocol: number): (message: IMsg, type: MsgType) => void;
}
