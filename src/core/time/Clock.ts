import { host } from '../../engine/Engine';
import { Alarm } from './Alarm';

export enum ClockType {
    Server = 1,
    Client = 2,
}

/** A notion of the current time: it runs as fast as the device's, from whatever it was last set to. */
export class Clock {
    private _ahead = 0;
    private _alarms: Alarm[] = [];

    /** Milliseconds since 1970. */
    GetNowTime() {
        return host.clock.Now + this._ahead;
    }

    SetTime(ms: number) {
        this._ahead = ms - host.clock.Now;
        for (const alarm of this._alarms) alarm.SetTime(ms);
    }

    /** Calls back once, in the first frame in which this clock has reached `triggerTime`. */
    AddAlarm(triggerTime: number, action: () => void, owner?: object) {
        const alarm = new Alarm(triggerTime, this.GetNowTime(), action, owner);
        this._alarms.push(alarm);
        return alarm;
    }

    Update(ms: number) {
        const alarms = this._alarms;
        for (let i = alarms.length - 1; i >= 0; i--) alarms[i]?.Update(ms);
        if (this._alarms.some((alarm) => alarm.IsOver)) this._alarms = this._alarms.filter((alarm) => !alarm.IsOver);
    }

    Dispose() {
        for (const alarm of this._alarms) alarm.Cancel();
        this._alarms = [];
        this._ahead = 0;
    }
}
