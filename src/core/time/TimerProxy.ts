import type { Alarm } from './Alarm';
import type { ClockType } from './Clock';
import type { Timer, TimerAction } from './Timer';
import { TimerMgr } from './TimerMgr';

/** The timers of one owner: made as with `TimerMgr`, and gone with `Dispose`. */
export class TimerProxy {
    private _made: (Timer | Alarm)[] = [];

    get Time() {
        return TimerMgr.Instance.Time;
    }

    GetNowTime(type?: ClockType) {
        return TimerMgr.Instance.GetNowTime(type);
    }

    SetTime(type: ClockType, ms: number) {
        TimerMgr.Instance.SetTime(type, ms);
    }

    AddAlarm(triggerTime: number, action: () => void, owner?: object) {
        return this.Keep(TimerMgr.Instance.AddAlarm(triggerTime, action, owner));
    }

    AddDelayTimer(delay: number, action: () => void, owner?: object) {
        return this.Keep(TimerMgr.Instance.AddDelayTimer(delay, action, owner));
    }

    AddLooperTimer(interval: number, action: TimerAction, owner?: object) {
        return this.Keep(TimerMgr.Instance.AddLooperTimer(interval, action, owner));
    }

    AddDelayLooperTimer(delay: number, interval: number, times: number, action: TimerAction, owner?: object) {
        return this.Keep(TimerMgr.Instance.AddDelayLooperTimer(delay, interval, times, action, owner));
    }

    /** Cancels all that was made here; the proxy can be used again. */
    Dispose() {
        for (const one of this._made) one.Cancel();
        this._made = [];
    }

    private Keep<T extends Timer | Alarm>(one: T) {
        this._made = this._made.filter((other) => !other.IsOver);
        this._made.push(one);
        return one;
    }
}
