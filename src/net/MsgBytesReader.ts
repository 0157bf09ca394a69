import { Log } from '../core/Log';
import { MsgType } from './SessionDefine';

/** How long a frame's head is: magic and type, for a response its number, then message and length of the body. */
const headLengths: Readonly<Record<MsgType, number>> = {
    [MsgType.HEART_BEAT]: 2,
    [MsgType.REQUEST]: 0,
    [MsgType.RESPONSE]: 10,
    [MsgType.PUSH]: 6,
};

export const Magic = 0x07;

export interface Frame {
    readonly type: MsgType;
    readonly head: DataView;
    readonly body: Uint8Array;
}

/** Cuts what arrives, in whatever pieces, into frames. */
export class MsgBytesReader {
    /** Made when the first byte comes; holds the longest frame. */
    private _buffer: Uint8Array | null = null;
    private _count = 0;
    private _type = MsgType.HEART_BEAT;
    private _headLength = 0;
    private _bodyLength = -1;

    constructor(private readonly _parse: (frame: Frame) => void) {}

    /** What is no frame is dropped with all that came along; the next piece begins with one. */
    Read(bytes: Uint8Array) {
        this._buffer ??= new Uint8Array(10 + 0xffff);
        let at = 0;
        while (at < bytes.length) {
            const piece = bytes.subarray(at, at + this.Wanted - this._count);
            this._buffer.set(piece, this._count);
            this._count += piece.length;
            at += piece.length;
            if (this._count === this.Wanted && !this.Advance(this._buffer)) return;
        }
    }

    Reset() {
        this._count = 0;
        this._headLength = 0;
        this._bodyLength = -1;
    }

    /** How many bytes of the frame tell what comes next. */
    private get Wanted() {
        return (this._headLength || 2) + Math.max(0, this._bodyLength);
    }

    private Advance(buffer: Uint8Array) {
        if (!this._headLength && !this.ReadType(buffer)) return false;
        if (this._count < this._headLength) return true;
        if (this._bodyLength < 0) {
            const isHeartbeat = this._type === MsgType.HEART_BEAT;
            this._bodyLength = isHeartbeat ? 0 : View(buffer, this._headLength).getUint16(this._headLength - 2);
        }
        if (this._count < this.Wanted) return true;
        const head = View(buffer, this._headLength);
        const body = buffer.subarray(this._headLength, this._count);
        this.Reset();
        this._parse({ type: this._type, head, body });
        return true;
    }

    private ReadType([magic, second = 0]: Uint8Array) {
        this._type = second >> 6;
        this._headLength = headLengths[this._type];
        if (magic !== Magic) Log.Error(`[Session] 协议头 magic：${magic} 不是0x07`);
        else if (this._headLength) return true;
        else {
            Log.Error('[Session] MsgType搞错啦！！不是Request!');
            Log.Error(`[Session] 消息Head长度错误，HeadLength=${this._headLength}`);
        }
        this.Reset();
        return false;
    }
}

function View(buffer: Uint8Array, length: number) {
    return new DataView(buffer.buffer, buffer.byteOffset, length);
}
