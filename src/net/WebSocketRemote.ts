import { Log } from '../core/Log';
import { Platform } from '../core/Platform';
import { host } from '../engine/Engine';
import type { SocketEnd, SocketLine } from '../engine/Host';
import { type AddressManifest, SessionStatus } from './SessionDefine';

/** What the line tells the session. */
export interface RemoteEvents {
    OnConnectStart(): void;
    OnConnected(): void;
    OnConnectFailed(end?: SocketEnd): void;
    OnReceived(bytes: Uint8Array): void;
    OnError(reason: unknown): void;
    OnRemoteClosed(end: SocketEnd): void;
}

/** The line to the server. */
export class WebSocketRemote {
    private _status = SessionStatus.CLOSED;
    private _line: SocketLine | null = null;
    private _wasOpen = false;

    constructor(private readonly _session: RemoteEvents) {}

    get Status() {
        return this._status;
    }

    Connect({ Address, Port }: AddressManifest) {
        if (this._status !== SessionStatus.CLOSED) {
            Log.Error(`[Session.WebSocketRemote]SessionStatus:${this._status}  已连接或者正在连接,又尝试连接`);
            return;
        }
        Log.Info('WebSocket正在连接中');
        this._line = host.sockets.Open(`${Address}:${Port}`, {
            opened: () => {
                this._wasOpen = true;
                this._status = SessionStatus.CONNECTED;
                this._session.OnConnected();
            },
            received: (bytes) => {
                if (this._status === SessionStatus.CONNECTED) this._session.OnReceived(bytes);
                else Log.Error('接收失败、连接已经不处于活跃状态');
            },
            failed: (reason) => this.OnFailed(reason),
            closed: (end) => this.OnClosed(end),
        });
        this._status = SessionStatus.CONNECTING;
        this._session.OnConnectStart();
    }

    Send(bytes: Uint8Array<ArrayBuffer>) {
        this._line?.Send(bytes);
    }

    /** Closes without telling anybody. */
    Disconnect() {
        this._line?.Close();
        this._line = null;
        this._wasOpen = false;
        this._status = SessionStatus.CLOSED;
    }

    private OnFailed(reason: unknown) {
        Log.Error(`Error Happend ${reason}`);
        // The mini-game platforms tell of no close after a failed attempt.
        if (!Platform.IsMiniGame) this._status = SessionStatus.CLOSING;
        else if (this._status === SessionStatus.CONNECTING) this.OnClosed();
        this._session.OnError(reason);
    }

    private OnClosed(end?: SocketEnd) {
        const wasOpen = this._wasOpen;
        this.Disconnect();
        Log.Error(wasOpen ? '远端关闭了连接' : '连接失败');
        if (wasOpen && end) this._session.OnRemoteClosed(end);
        else this._session.OnConnectFailed(end);
    }
}
