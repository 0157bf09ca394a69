import type { PreOpeningViewModel } from '#models';
import { EventDefine } from '../core/events/EventDefine';
import { EventSingle } from '../core/events/EventSingle';
import type { Timer } from '../core/time/Timer';
import { DateUtil } from '../data/DateUtil';
import { GetOpenServerTime } from '../data/remote/OpenServerTime';
import { DefineView } from '../view/DefineView';
import { UIBaseCtrl } from '../view/UIBaseCtrl';
import { UIKeys } from '../view/UIKeys';

/** Counts down to the day on which the game may first be played. */
class PreOpeningViewCtrl extends UIBaseCtrl<PreOpeningViewModel> {
    private _timer: Timer | null = null;
    private _timeout = false;

    OnShow() {
        this.Listen(EventDefine.REFRESH_SERVER_TIME_ERROR, this.Halt);
        this.Listen(EventDefine.REFRESH_SERVER_TIME_SUCCESS, () => {
            if (!this._timer && !this._timeout) this.CreateCountdown();
        });
        this.Listen(EventDefine.RESET_PRE_OPENING_TIME, this.CreateCountdown);
        this.CreateCountdown();
    }

    OnHide() {
        this.Halt();
    }

    private CreateCountdown() {
        this.Halt();
        this._timeout = false;
        this._timer = this.Timer.AddLooperTimer(1000, this.RefreshCD, this);
        this.RefreshCD();
    }

    private RefreshCD() {
        const left = Math.max(0, GetOpenServerTime() - this.Timer.GetNowTime());
        this.ViewModel.CountdownLabel.Text = DateUtil.countdown_hhmmss(left);
        if (left > 0) return;
        this.Halt();
        this._timeout = true;
        EventSingle.Instance.Dispatch(EventDefine.PRE_OPENING_TIMEOUT);
    }

    private Halt() {
        this._timer?.Cancel();
        this._timer = null;
    }
}

export const PreOpeningView = DefineView(UIKeys.PreOpeningView, PreOpeningViewCtrl);
