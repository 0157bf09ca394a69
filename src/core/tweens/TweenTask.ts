import { Ease, type EaseName } from '../../engine/Easing';
import { Log } from '../Log';

export enum ELoopType {
    NONE = 0,
    /** Each pass begins where the first one did. */
    RESTART = 1,
    /** Every other pass runs backwards. */
    YOYO = 2,
    /** Each pass goes on from where the last one ended: 1 to 2, 2 to 3. */
    INCREMENTAL = 3,
}

/** What a task does; times in whatever unit its owner counts. Callbacks are called on `thisArg`. */
export interface TweenInfo<Data = undefined> {
    duration: number;
    delay: number;
    loopType: ELoopType;
    /** Passes in all; below 1 without end. */
    loopTimes: number;
    loopInterval: number;
    userData?: Data;
    thisArg?: object;
    ease: EaseName;
    /** Takes the place of the easing. */
    onEvaluate?: (elapsed: number, duration: number, userData: Data) => number;
    /** Whether what the task moves still exists. */
    isValid?: (userData: Data) => boolean;
    onStart?: (userData: Data) => void;
    onLoop?: (passes: number, userData: Data) => void;
    onUpdate?: (progress: number, userData: Data) => void;
    onCompleted?: (userData: Data) => void;
    onCanceled?: (userData: Data) => void;
}

enum TweenStatus {
    READY = 0,
    WAIT_FOR_START = 1,
    TWEENING = 2,
    WAIT_FOR_LOOP = 3,
    PAUSED = 4,
    STOPPED = 5,
}

/**
 * A progress from 0 to 1 on a clock of the owner's own, such as a piece of music: nothing moves it on but `Update`.
 * What simply moves nodes over time is a `Tween`.
 */
export class TweenTask<Data = undefined> {
    private _status = TweenStatus.READY;
    private _statusToResume = TweenStatus.READY;
    private _elapsed = 0;
    private _passes = 0;
    private _reversed = false;
    private readonly _failed = new Set<string>();

    constructor(private readonly _info: TweenInfo<Data>) {}

    get IsValid() {
        const { isValid, thisArg } = this._info;
        if (this._status === TweenStatus.STOPPED) return false;
        return !isValid || this.Try('isValid', () => isValid.call(thisArg, this.UserData)) === true;
    }

    get IsStarted() {
        return this._status !== TweenStatus.READY;
    }

    get IsPaused() {
        return this._status === TweenStatus.PAUSED;
    }

    get IsRunning() {
        return this.IsStarted && !this.IsPaused && this._status !== TweenStatus.STOPPED;
    }

    get UserData() {
        return this._info.userData as Data;
    }

    Start() {
        if (!this.IsStarted) this._status = TweenStatus.WAIT_FOR_START;
    }

    Pause() {
        if (!this.IsRunning) return;
        this._statusToResume = this._status;
        this._status = TweenStatus.PAUSED;
    }

    Resume() {
        if (this.IsPaused) this._status = this._statusToResume;
    }

    Stop() {
        if (this._status === TweenStatus.STOPPED) return;
        this._status = TweenStatus.STOPPED;
        this.Tell('onCanceled');
    }

    /** Ends at most one pass; the time beyond it counts towards the next. */
    Update(time: number) {
        if (!this.IsRunning) return;
        this._elapsed += time;
        if (this._status !== TweenStatus.TWEENING && !this.EndWait()) return;
        const { duration, ease, onEvaluate, thisArg } = this._info;
        const part = duration > 0 ? this._elapsed / duration : 1;
        const own =
            onEvaluate &&
            this.Try('onEvaluate', () => onEvaluate.call(thisArg, this._elapsed, duration, this.UserData));
        if ((own ?? part) >= 1) this.EndPass();
        else this.Show(own ?? Ease(ease)(part));
    }

    /** Whether the pass that is waited for can run. */
    private EndWait() {
        const isFirst = this._status === TweenStatus.WAIT_FOR_START;
        const wait = isFirst ? this._info.delay : this._info.loopInterval;
        if (this._elapsed < wait) return false;
        this._elapsed -= wait;
        this._status = TweenStatus.TWEENING;
        if (isFirst) this.Tell('onStart');
        return this.IsRunning;
    }

    private EndPass() {
        const { duration, loopType, loopTimes, onLoop, thisArg } = this._info;
        this.Show(1);
        if (!this.IsRunning) return;
        this._passes++;
        if (loopType === ELoopType.NONE || this._passes === loopTimes) {
            this._status = TweenStatus.STOPPED;
            this.Tell('onCompleted');
            return;
        }
        this._elapsed -= duration;
        this._status = TweenStatus.WAIT_FOR_LOOP;
        if (loopType === ELoopType.YOYO) this._reversed = !this._reversed;
        this.Try('onLoop', () => onLoop?.call(thisArg, this._passes, this.UserData));
    }

    private Show(progress: number) {
        const { loopType, onUpdate, thisArg } = this._info;
        const forwards = loopType === ELoopType.INCREMENTAL ? this._passes + progress : progress;
        const shown = this._reversed ? 1 - progress : forwards;
        this.Try('onUpdate', () => onUpdate?.call(thisArg, shown, this.UserData));
    }

    private Tell(name: 'onStart' | 'onCompleted' | 'onCanceled') {
        this.Try(name, () => this._info[name]?.call(this._info.thisArg, this.UserData));
    }

    /** A callback that fails each time is reported the first time. */
    private Try<T>(name: string, call: () => T) {
        try {
            return call();
        } catch (error) {
            if (!this._failed.has(name)) Log.Error(`[tween error] ${name}: ${error}`);
            this._failed.add(name);
            return undefined;
        }
    }
}
