import { AudioDefine } from '#numbers';
import { GameAudioMgr } from '../../audio/GameAudioMgr';
import type { AsyncGroup } from '../../core/async/AsyncGroup';
import { BaseBusiness } from '../../core/BaseBusiness';
import { EventDefine } from '../../core/events/EventDefine';
import { EventSingle } from '../../core/events/EventSingle';
import { Platform } from '../../core/Platform';
import { TimerMgr } from '../../core/time/TimerMgr';
import { GetOpenServerTime } from '../../data/remote/OpenServerTime';
import { EModuleKeys } from '../../data/remote/RemoteConfigKeys';
import { RemoteConfigMgr } from '../../data/remote/RemoteConfigMgr';
import { StringDefine } from '../../data/StringDefine';
import { TableRegisters } from '../../data/tables/TableRegisters';
import { host } from '../../engine/Engine';
import { AlertMgr } from '../../view/AlertMgr';
import { UIKeys } from '../../view/UIKeys';

/** Milliseconds after which the title has all that it shows, and the line is free for what comes next. */
const Settled = 1000;

/**
 * Opens the title. Where the game has an opening date, a countdown stands in its place until the configuration
 * and the network's time, both fetched anew, agree that the date has come.
 */
export class LoginBusiness extends BaseBusiness {
    /** The countdown has run out, and the date is being looked up again. */
    private _serverOpened = false;
    private _checkOpenTime = false;

    override OnLoadAsync(group: AsyncGroup) {
        group.AddAsync(this.Context.UI.PreloadAsync(UIKeys.LoginView));
        if (this.HasOpeningDate) group.AddAsync(this.Context.UI.PreloadAsync(UIKeys.PreOpeningView));
    }

    override OnEnable() {
        // Whichever way leads back here, the last room's music stays behind. On a start, the splash begins it.
        GameAudioMgr.Instance.SetDefaultBGM(AudioDefine.AUDIO_4, GameAudioMgr.Instance.BGM !== undefined);
        this.Listen(EventDefine.REFRESH_REMOTE_CONFIG_COMPLETED, this.OnConfig);
        this.Listen(EventDefine.REFRESH_SERVER_TIME_SUCCESS, this.OnServerTime);
        this.Listen(EventDefine.REFRESH_SERVER_TIME_ERROR, this.OnServerTimeError);
        this.Listen(EventDefine.PRE_OPENING_TIMEOUT, this.OnCountdownEnd);
        this._checkOpenTime = false;
        this._serverOpened = false;
        if (!this.HasOpeningDate) this.OpenTitle();
        else if (this.IsOpen) EventSingle.Instance.Dispatch(EventDefine.REFRESH_REMOTE_CONFIG);
        else this.Context.UI.OpenAsync(UIKeys.PreOpeningView);
    }

    /** Until the configuration says otherwise, only the stores' builds wait for a date. */
    private get HasOpeningDate() {
        const isForStore = Platform.IsNative && !Platform.IsEditorPage;
        return RemoteConfigMgr.Instance.IsModuleEnable(EModuleKeys.PRE_OPENING, isForStore);
    }

    private get IsOpen() {
        return GetOpenServerTime() <= TimerMgr.Instance.GetNowTime();
    }

    private OnConfig() {
        if (RemoteConfigMgr.Instance.IsModuleEnable(EModuleKeys.PRE_OPENING)) {
            this._checkOpenTime = true;
            EventSingle.Instance.Dispatch(EventDefine.FORCE_REFRESH_SERVER_TIME);
        } else this.OpenTitle();
    }

    private OnServerTime() {
        if (!this._checkOpenTime) return;
        this._checkOpenTime = false;
        if (this.IsOpen) this.OpenTitle();
        else if (this._serverOpened) {
            this._serverOpened = false;
            EventSingle.Instance.Dispatch(EventDefine.RESET_PRE_OPENING_TIME);
        } else this.Context.UI.OpenAsync(UIKeys.PreOpeningView);
    }

    private OnCountdownEnd() {
        this._serverOpened = true;
        EventSingle.Instance.Dispatch(EventDefine.REFRESH_REMOTE_CONFIG);
    }

    private OpenTitle() {
        const { UI } = this.Context;
        UI.OpenAsync(UIKeys.LoginView)?.On(() => {
            if (this._serverOpened) UI.Close(UIKeys.PreOpeningView);
            host.clock.After(Settled, () => {
                TableRegisters.LoadWords();
                this.Context.Scene.LoadCode();
            });
        });
    }

    /** Whoever may play anyway needs no server: its time is asked for again by itself. */
    private OnServerTimeError() {
        if (!this._checkOpenTime && !this.Context.UI.IsOpened(UIKeys.PreOpeningView)) return;
        TimerMgr.Instance.AutoRefreshServerTime = false;
        AlertMgr.Instance.Open((alert) => {
            alert.Content = StringDefine.RESYNCHRONIZATION_TIME.ToLocalString();
            alert.LeftOption = {
                EvName: StringDefine.Retry1.ToLocalString(),
                Callback: () => {
                    TimerMgr.Instance.AutoRefreshServerTime = true;
                    AlertMgr.Instance.Close(alert);
                    EventSingle.Instance.Dispatch(EventDefine.FORCE_REFRESH_SERVER_TIME);
                },
            };
            alert.RightOption = {
                EvName: StringDefine.EXIT_GAME.ToLocalString(),
                Callback: () => host.system.Exit(),
            };
        }, this);
    }
}
