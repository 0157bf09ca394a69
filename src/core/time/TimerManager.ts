import { Timer, type TimerAction } from './Timer';

/** The running timers, oldest first. */
export class TimerManager {
    private _timers: Timer[] = [];

    Add(delay: number, interval: number, times: number, action: TimerAction, owner?: object) {
        const timer = new Timer(delay, interval, times, action, owner);
        this._timers.push(timer);
        return timer;
    }

    /** The newest timer comes first; one that is made meanwhile waits for the next frame. */
    ClockUpdate(ms: number) {
        const timers = this._timers;
        for (let i = timers.length - 1; i >= 0; i--) timers[i]?.Update(ms);
        if (this._timers.some((timer) => timer.IsOver)) this._timers = this._timers.filter((timer) => !timer.IsOver);
    }

    Dispose() {
        for (const timer of this._timers) timer.Cancel();
        this._timers = [];
    }
}
