import { Log } from '../Log';
import { ToError } from '../ToError';

/**
 * An action at a given time of a clock. Between two settings of that clock it counts frame time,
 * so that it sleeps with the game.
 */
export class Alarm {
    private _over = false;

    constructor(
        private readonly _triggerTime: number,
        private _now: number,
        private readonly _action: () => void,
        private readonly _owner?: object,
    ) {
        if (_triggerTime <= _now) Log.Error('设置闹钟触发时间不能小于或者等于当前时间');
    }

    get IsOver() {
        return this._over;
    }

    SetTime(now: number) {
        this._now = now;
    }

    Cancel() {
        this._over = true;
    }

    Update(ms: number) {
        if (this._over) return;
        this._now += ms;
        if (this._now < this._triggerTime) return;
        this._over = true;
        try {
            this._action.call(this._owner);
        } catch (error) {
            Log.Error(`闹钟回调执行发生异常: error: ${error}\n function: ${ToError(error).stack}`);
        }
    }
}
