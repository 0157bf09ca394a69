import { host } from '../../engine/Engine';

const Second = 1000;
const Minute = 60 * Second;
const Hour = 60 * Minute;
const Day = 24 * Hour;

/** A length of time in days, hours, minutes and so on. What is too much for one unit carries into the next. */
export class TimeSpan {
    constructor(private _total = 0) {}

    static Subtract(a: TimeSpan, b: TimeSpan) {
        return new TimeSpan(a._total - b._total);
    }

    static Day() {
        return new TimeSpan(Day);
    }

    static Hour() {
        return new TimeSpan(Hour);
    }

    static Week() {
        return new TimeSpan(7 * Day);
    }

    /** The calendar month that ends now: 28 to 31 days. */
    static Month() {
        const date = new Date(host.clock.Now);
        date.setMonth(date.getMonth() - 1);
        return new TimeSpan(host.clock.Now - date.getTime());
    }

    get days() {
        return Math.floor(this._total / Day);
    }

    set days(days: number) {
        this._total += (days - this.days) * Day;
    }

    get hours() {
        return this.totalHours % 24;
    }

    set hours(hours: number) {
        this._total += (hours - this.hours) * Hour;
    }

    get minutes() {
        return this.totalMinutes % 60;
    }

    set minutes(minutes: number) {
        this._total += (minutes - this.minutes) * Minute;
    }

    get seconds() {
        return this.totalSeconds % 60;
    }

    set seconds(seconds: number) {
        this._total += (seconds - this.seconds) * Second;
    }

    get milliseconds() {
        return this._total % Second;
    }

    set milliseconds(milliseconds: number) {
        this._total += milliseconds - this.milliseconds;
    }

    get totalMilliSeconds() {
        return this._total;
    }

    get totalSeconds() {
        return Math.floor(this._total / Second);
    }

    get totalMinutes() {
        return Math.floor(this._total / Minute);
    }

    get totalHours() {
        return Math.floor(this._total / Hour);
    }

    /** Moves the date itself. */
    addTo(date: Date) {
        date.setTime(date.getTime() + this._total);
        return date;
    }

    subtructFrom(date: Date) {
        date.setTime(date.getTime() - this._total);
        return date;
    }
}
