import { Log } from '../core/Log';
import { TimerProxy } from '../core/time/TimerProxy';
import type { SessionSetting } from './SessionDefine';

/** Sends a sign of life now and then, and notices a server that gives none. */
export class Heartbeat {
    private readonly _beats = new TimerProxy();
    private readonly _silence = new TimerProxy();
    private _isStarted = false;
    private _isWaiting = false;
    private _isSecondChance = false;

    constructor(
        private readonly _setting: SessionSetting,
        private readonly _send: () => void,
        private readonly _isDead: () => void,
    ) {}

    Start() {
        if (this._isStarted) return;
        Log.Info('TPro协议心跳开启');
        this._isStarted = true;
        this._beats.AddLooperTimer(this._setting.Heartbeat_interval, this.Beat, this);
        this.Beat();
    }

    Stop() {
        if (!this._isStarted) return;
        Log.Info('TPro协议心跳停止');
        this._isStarted = false;
        this.Recv();
        this._beats.Dispose();
    }

    /** Something has passed on the line. */
    Recv() {
        this._silence.Dispose();
        this._isWaiting = false;
        this._isSecondChance = false;
    }

    private Beat() {
        if (!this._isWaiting) this._silence.AddDelayTimer(this._setting.Heartbeat_Timeout, this.OnSilence, this);
        this._isWaiting = true;
        this._send();
    }

    private OnSilence() {
        this._isWaiting = false;
        if (this._isSecondChance) {
            Log.Error('TPro协议心跳二次超时');
            this.Stop();
            this._isDead();
        } else {
            Log.Error('TPro协议心跳超时');
            this._isSecondChance = true;
            this.Beat();
        }
    }
}
