import { Singleton } from '../Singleton';
import { Clock, ClockType } from './Clock';
import type { TimerAction } from './Timer';
import { TimerManager } from './TimerManager';

/**
 * All that happens later: timers, alarms and the two clocks. The frame loop drives it first in every frame.
 * Who comes and goes reaches it through a `TimerProxy`, which cancels what is left.
 */
export class TimerMgr extends Singleton {
    static get Instance() {
        return Singleton.Of(TimerMgr);
    }

    /** Whether the server clock is set anew every now and then. */
    AutoRefreshServerTime = true;
    private _time = 0;
    private readonly _client = new Clock();
    private readonly _server = new Clock();
    private readonly _timers = new TimerManager();

    /** Milliseconds of all frames so far. */
    get Time() {
        return this._time;
    }

    OnUpdate(seconds: number) {
        const ms = seconds * 1000;
        this._time += ms;
        this._client.Update(ms);
        this._timers.ClockUpdate(ms);
        this._server.Update(ms);
    }

    GetNowTime(type = ClockType.Server) {
        return this.ClockOf(type).GetNowTime();
    }

    SetTime(type: ClockType, ms: number) {
        this.ClockOf(type).SetTime(ms);
    }

    /** Calls back once when the server clock reaches `triggerTime`. */
    AddAlarm(triggerTime: number, action: () => void, owner?: object) {
        return this._server.AddAlarm(triggerTime, action, owner);
    }

    /** Calls back once, after more than `delay` milliseconds. */
    AddDelayTimer(delay: number, action: () => void, owner?: object) {
        return this._timers.Add(delay, delay, 1, () => action.call(owner));
    }

    /** Calls back every `interval` milliseconds until it is cancelled. */
    AddLooperTimer(interval: number, action: TimerAction, owner?: object) {
        return this._timers.Add(interval, interval, -1, action, owner);
    }

    /** Calls back after `delay`, then every `interval` milliseconds, `times` times in all; -1 never ends. */
    AddDelayLooperTimer(delay: number, interval: number, times: number, action: TimerAction, owner?: object) {
        return this._timers.Add(delay, interval, times, action, owner);
    }

    /** Forgets every timer and alarm without calling it. */
    Dispose() {
        this._time = 0;
        this._timers.Dispose();
        this._client.Dispose();
        this._server.Dispose();
    }

    private ClockOf(type: ClockType) {
        return type === ClockType.Client ? this._client : this._server;
    }
}
