import { EventDispatcher } from '../core/events/EventDispatcher';
import { Log } from '../core/Log';
import { Singleton } from '../core/Singleton';
import type { IMsg, IMsgGenerator } from './Msg';
import {
    type AddressManifest,
    type NetArguments,
    type NetEventDefine,
    SessionSetting,
    SessionStatus,
} from './SessionDefine';
import { SessionNode } from './SessionNode';

/** The program's one lasting connection with a game server, and the bus on which it tells what happens there. */
export class NetModule extends Singleton {
    static get Instance() {
        return Singleton.Of(NetModule);
    }

    readonly Events = new EventDispatcher<NetEventDefine, NetArguments>();
    private _session: SessionNode | null = null;

    get State() {
        return this._session?.State ?? SessionStatus.CLOSED;
    }

    Init(generator: IMsgGenerator, setting = new SessionSetting()) {
        if (this._session) Log.Error('NetModule session already !!!');
        else this._session = new SessionNode(generator, setting, this.Events);
    }

    Connect(address: AddressManifest) {
        this._session?.Connect(address);
    }

    Disconnect() {
        Log.Info('NetModule Disconnect');
        this.Session?.Disconnect();
    }

    Send(message: IMsg, filter = true) {
        this.Session?.Send(message, filter);
    }

    OnUpdate() {
        this._session?.OnUpdate();
    }

    Dispose() {
        this._session?.Dispose();
        this._session = null;
        this.Events.Dispose();
    }

    private get Session() {
        if (!this._session) Log.Error('NetModule session not already !!!');
        return this._session;
    }
}
