import { TimerProxy } from '../core/time/TimerProxy';
import type { IMsg } from './Msg';

/** Milliseconds after which a request no longer holds back the next. */
const TIME_OUT = 3000;

/** The requests that wait for their response, and the gate that lets one through at a time. */
export class MsgContext {
    private readonly _requests = new Map<number, IMsg>();
    private readonly _timers = new TimerProxy();
    private _next = 0;
    private _lastId = -1;
    private _canSend = true;

    get CanSend() {
        return this._canSend;
    }

    /** The request that holds back others. */
    get LastId() {
        return this._lastId;
    }

    /** Numbers a request; `filter` shuts the gate behind it. */
    Push(message: IMsg, filter: boolean) {
        message.InstanceID = this._next++;
        this._requests.set(message.InstanceID, message);
        if (!filter) return;
        this._lastId = message.InstanceID;
        this._canSend = false;
        this._timers.AddDelayTimer(TIME_OUT, this.OpenGate, this);
    }

    /** The request of that number, which waits no longer. */
    Pop(id: number) {
        const request = this._requests.get(id);
        this._requests.delete(id);
        return request;
    }

    /** A response has come, readable or not. */
    Answered(id: number) {
        if (id === this._lastId) this.OpenGate();
    }

    /** Every line counts from 0. */
    Reset() {
        this._requests.clear();
        this._next = 0;
        this._lastId = -1;
        this.OpenGate();
    }

    private OpenGate() {
        this._timers.Dispose();
        this._canSend = true;
    }
}
