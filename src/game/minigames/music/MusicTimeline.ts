interface Alarm {
    readonly start: number;
    readonly end: number;
}

/** The clock of a run, in whole milliseconds, and the moments in which each note can be caught. */
export class MusicTimeline {
    private _elapsed = 0;
    private _delta = 0;
    /** What the frames have had beyond whole milliseconds. */
    private _carry = 0;
    private readonly _alarms = new Map<number, Alarm>();

    get ElapsedTime() {
        return this._elapsed;
    }

    get DeltaTime() {
        return this._delta;
    }

    Reset() {
        this._elapsed = 0;
        this._delta = 0;
        this._carry = 0;
        this._alarms.clear();
    }

    Update(seconds: number) {
        const passed = seconds * 1000;
        this._delta = Math.floor(passed);
        this._carry += passed - this._delta;
        if (this._carry > 1) {
            this._delta++;
            this._carry--;
        }
        this._elapsed += this._delta;
    }

    SetAlarm(key: number, delay: number, duration: number) {
        const start = this._elapsed + delay;
        this._alarms.set(key, { start, end: start + duration });
    }

    /** Between its two ends; at them it does not ring. */
    IsRinging(key: number) {
        const alarm = this._alarms.get(key);
        return alarm !== undefined && alarm.start < this._elapsed && this._elapsed < alarm.end;
    }

    DeleteAlarm(key: number) {
        this._alarms.delete(key);
    }
}
