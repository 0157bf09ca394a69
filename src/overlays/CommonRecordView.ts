import type { CommonRecordViewModel } from '#models';
import { Log } from '../core/Log';
import { DateUtil } from '../data/DateUtil';
import { StringDefine } from '../data/StringDefine';
import { AnySDK } from '../platform/AnySDK';
import type { ISDKRecorder } from '../platform/ISDKRecorder';
import { AlertMgr, UIAlertAni } from '../view/AlertMgr';
import { DefineView } from '../view/DefineView';
import { Toast } from '../view/Toast';
import { UIBaseCtrl } from '../view/UIBaseCtrl';
import { UIKeys } from '../view/UIKeys';

/** Seconds: what the platform records at most, and when we end it ourselves. */
const Longest = 300;
const Enough = 299;

/** A button that films the game and then offers to show the film around. Without a recorder only its clock runs. */
class CommonRecordViewCtrl extends UIBaseCtrl<CommonRecordViewModel> {
    private _isRecording = false;
    private _seconds = 0;
    private _isAsking = false;
    private readonly _recorder: ISDKRecorder | undefined = AnySDK.Instance.Enable
        ? AnySDK.Instance.SDKRecorder
        : undefined;

    OnShow() {
        this._isAsking = false;
        this.Show(false);
        this.OnClick('FloatingBall', this.OnPress);
        this._recorder?.Listen({ onBroken: () => this.Show(false), onFilmed: (clip) => this.Offer(clip) });
    }

    OnUpdate(dt: number) {
        if (!this._isRecording) return;
        this._seconds += dt;
        this.ViewModel.RecordTime.Text = DateUtil.mmss(this._seconds * 1000);
        if (this._seconds < Enough) return;
        this._recorder?.Stop();
        this.Show(false);
    }

    private OnPress() {
        if (!this._recorder) this.Show(!this._isRecording);
        if (!this._recorder || this._isAsking) return;
        this._isAsking = true;
        this._recorder.Allow().On(({ Result, Error: refusal }) => {
            this._isAsking = false;
            if (refusal) Toast(refusal.message);
            else if (Result && this.Enable) this.Switch();
        });
    }

    private Switch() {
        if (this._isRecording) this._recorder?.Stop();
        else this._recorder?.Start(Longest);
        this.Show(!this._isRecording);
        const { RECORD_START, RECORD_STOP } = StringDefine;
        Toast((this._isRecording ? RECORD_START : RECORD_STOP).ToLocalString());
        Log.Info(this._isRecording ? 'Start Record!!' : 'Stop Record!!');
    }

    private Show(isRecording: boolean) {
        this._isRecording = isRecording;
        this._seconds = 0;
        this.ViewModel.RecordTime.Text = DateUtil.mmss(0);
        this.ViewModel.TimeBar.Active = isRecording;
    }

    /** Nothing new is filmed while the question stands there. */
    private Offer(clip: string) {
        this.Show(false);
        const { FloatingBall } = this.ViewModel;
        const { RECORD_ALERT_CONTENT, RECORD_ALERT_CONFIRM, RECORD_SUCCESS } = StringDefine;
        FloatingBall.Interactable = false;
        AlertMgr.Instance.Open((alert) => {
            alert.Content = RECORD_ALERT_CONTENT.ToLocalString();
            alert.ShowOption = { Ani: UIAlertAni.Centre_Zoom_Entry };
            alert.HideOption = {
                Ani: UIAlertAni.Centre_Zoom_Exist,
                Callback: () => {
                    FloatingBall.Interactable = true;
                },
            };
            alert.CloseOption = {};
            alert.LeftOption = {
                EvName: RECORD_ALERT_CONFIRM.ToLocalString(),
                Callback: () =>
                    this._recorder?.Share(clip).On(({ Error: failure }) => {
                        Toast(failure?.message ?? RECORD_SUCCESS.ToLocalString());
                        AlertMgr.Instance.Close(alert);
                    }),
            };
        }, this);
    }
}

export const CommonRecordView = DefineView(UIKeys.CommonRecordView, CommonRecordViewCtrl);
