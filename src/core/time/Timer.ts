import { Log } from '../Log';
import { ToError } from '../ToError';

export enum TimerRunState {
    Running = 1,
    Paused = 2,
    Stoped = 3,
    Finished = 4,
    Exception = 5,
}

/** Gets how many times the timer has fired, this time included. */
export type TimerAction = (count: number) => void;

/** One delayed or repeated action. It counts frame time only, in milliseconds. */
export class Timer {
    /** How fast time passes for this timer. */
    TimeScale = 1;
    private _state = TimerRunState.Running;
    private _gathered = 0;
    private _count = 0;

    /** Fires first after `delay`, then every `interval`, `times` times in all; -1 never ends. */
    constructor(
        private readonly _delay: number,
        private readonly _interval: number,
        private readonly _times: number,
        private readonly _action: TimerAction,
        private readonly _owner?: object,
    ) {
        if (_delay < 0) Log.Error('延迟不能<0');
        if (_delay === 0 && _times === 1) Log.Error('立即执行的延迟定时器次数不能小于2');
        if (_interval <= 0) Log.Error('定时器间隔不能<=0');
        if (_times === 0) Log.Error('定时器执行次数不能为0,如果要无限循环请设置为-1');
    }

    /** Whether it will never fire again. */
    get IsOver() {
        return this._state !== TimerRunState.Running && this._state !== TimerRunState.Paused;
    }

    Pause() {
        if (this._state === TimerRunState.Running) this._state = TimerRunState.Paused;
    }

    Resume() {
        if (this._state === TimerRunState.Paused) this._state = TimerRunState.Running;
    }

    Cancel() {
        this._state = TimerRunState.Stoped;
    }

    /**
     * Fires at most once, and only strictly after its time; what is left over counts towards the next firing,
     * so that a long frame is caught up one firing a frame.
     */
    Update(ms: number) {
        if (this._state !== TimerRunState.Running) return;
        this._gathered += ms * this.TimeScale;
        const threshold = this._count === 0 ? this._delay : this._interval;
        if (this._gathered <= threshold) return;
        this._gathered -= threshold;
        this._count++;
        if (this._count === this._times) this._state = TimerRunState.Finished;
        this.Fire();
    }

    private Fire() {
        try {
            this._action.call(this._owner, this._count);
        } catch (error) {
            this._state = TimerRunState.Exception;
            const progress = `${this._count}/${this._times}`;
            Log.Error(`定时器回调执行发生异常(${progress}) error: ${error}\nfunction: ${ToError(error).stack}`);
        }
    }
}
