import { BaseBusiness } from '../BaseBusiness';
import { EventDefine } from '../events/EventDefine';
import { EventSingle } from '../events/EventSingle';
import { KeyValue } from '../KeyValue';
import { ClockType } from './Clock';
import { TimerMgr } from './TimerMgr';
import { GetServerNowUTCms } from './TimeUtil';

/** Seconds from one request to the next. */
const Interval = 60;

/** Sets the server clock, again and again, so that nothing in the game depends on how the device's clock is set. */
export class TimeBusiness extends BaseBusiness {
    private _elapsed = 0;
    private _waiting = false;

    constructor(private readonly _url = KeyValue.TimeService) {
        super();
    }

    override OnEnable() {
        this.Listen(EventDefine.APP_SHOW, this.OnAppShow);
        this.Listen(EventDefine.FORCE_REFRESH_SERVER_TIME, this.UpdateRemoteTime);
        this.UpdateRemoteTime();
    }

    override OnUpdate(dt: number) {
        if (!TimerMgr.Instance.AutoRefreshServerTime) return;
        this._elapsed += dt;
        if (this._elapsed >= Interval) this.UpdateRemoteTime();
    }

    /** Gives the request, or nothing while an earlier one is on its way. */
    UpdateRemoteTime() {
        if (this._waiting) return undefined;
        this._elapsed = 0;
        this._waiting = true;
        return GetServerNowUTCms(this._url).On((request) => {
            this._waiting = false;
            const now = request.Result ?? -1;
            if (now >= 0) TimerMgr.Instance.SetTime(ClockType.Server, now);
            EventSingle.Instance.Dispatch(
                now >= 0 ? EventDefine.REFRESH_SERVER_TIME_SUCCESS : EventDefine.REFRESH_SERVER_TIME_ERROR,
            );
        });
    }

    private OnAppShow() {
        if (TimerMgr.Instance.AutoRefreshServerTime) this.UpdateRemoteTime();
    }
}
