import type { IncomingCallApplicationViewModel } from '#models';
import { AudioDefine } from '#numbers';
import { GameAudioMgr } from '../../audio/GameAudioMgr';
import { EventDefine } from '../../core/events/EventDefine';
import { EventSingle } from '../../core/events/EventSingle';
import { TimerProxy } from '../../core/time/TimerProxy';
import { StringDefine } from '../../data/StringDefine';
import { ApplicationCtrl } from '../../view/ApplicationCtrl';

const RingInterval = 2000;
const DotInterval = 200;
const MostDots = 6;

/** Somebody calls, and can only be answered. Who opened the app goes on from there. */
export class IncomingCallApplicationCtrl extends ApplicationCtrl<IncomingCallApplicationViewModel> {
    private readonly _ring = new TimerProxy();
    private readonly _label = new TimerProxy();
    private _isAnswered = false;
    private _dots = MostDots;

    OnShow() {
        this.OnClick('AnswerBtn', this.OnAnswer);
        this.ViewModel.AnswerBtn.Node.Active = true;
        this._isAnswered = false;
        this._label.AddLooperTimer(DotInterval, this.Count, this);
        this.ShowState();
        this.Ring();
    }

    OnHide() {
        this.StopRinging();
        this._label.Dispose();
    }

    private OnAnswer() {
        this.ViewModel.AnswerBtn.Node.Active = false;
        this.StopRinging();
        this._isAnswered = true;
        this._dots = MostDots;
        this.ShowState();
        EventSingle.Instance.Dispatch(EventDefine.PHONE_ANSWER_CALL);
    }

    private Ring() {
        this.StopRinging();
        GameAudioMgr.Instance.PlaySound(AudioDefine.AUDIO_381);
        this._ring.AddDelayTimer(RingInterval, this.Ring, this);
    }

    private StopRinging() {
        this._ring.Dispose();
        GameAudioMgr.Instance.StopSound(AudioDefine.AUDIO_381);
    }

    private Count() {
        this._dots = (this._dots % MostDots) + 1;
        this.ShowState();
    }

    private ShowState() {
        const state = this._isAnswered ? StringDefine.PHONE_ANSWER_CALLING : StringDefine.PHONE_WAIT_FOR_ANSWER_CALLING;
        this.ViewModel.IncomingCallLabel.Text = `${state.ToLocalString()}${'.'.repeat(this._dots)}`;
    }
}
