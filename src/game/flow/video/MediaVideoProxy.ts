import { AudioDataMgr } from '../../../audio/AudioDataMgr';
import { EventDefine } from '../../../core/events/EventDefine';
import { EventSingle } from '../../../core/events/EventSingle';
import { Log } from '../../../core/Log';
import { Platform } from '../../../core/Platform';
import type { Timer } from '../../../core/time/Timer';
import { TimerMgr } from '../../../core/time/TimerMgr';
import type { I18nString } from '../../../data/i18n/I18nString';
import { StringDefine } from '../../../data/StringDefine';
import type { FilmNews } from '../../../engine/Host';
import type { ResProxy } from '../../../res/ResProxy';
import { CommonBit, CommonBitMgr } from '../../../state/CommonBitMgr';
import { AlertMgr, type AlertOptions } from '../../../view/AlertMgr';
import { KGUIEvent } from '../../../widgets/KGUIEvent';
import { UIVideoPlayer } from '../../../widgets/video/UIVideoPlayer';
import { IsFile, SourceOf } from './VideoDefine';

export enum VideoProxyState {
    NONE = 'none',
    LOADING = 'loading',
    LOADED = 'loaded',
    META_LOADING = 'meta-loading',
    META_LOAD_TIMEOUT = 'meta-loaded-timeout',
    META_LOADED = 'meta-loaded',
    READY_TO_PLAY = 'ready-to-play',
    PLAYING = 'playing',
    PAUSED = 'paused',
    PAUSED_TIMEOUT = 'paused-timeout',
    STOPPED = 'stopped',
    ERROR = 'error',
    COMPLETED = 'completed',
}

const { VIDEO_LOAD_FAILED, VIDEO_META_LOAD_TIMEOUT, VIDEO_OPERATION_TIP, VIDEO_PLAY_ERROR, SKIP, Retry } = StringDefine;

/** Milliseconds without news, after which a film counts as stuck. A slow line or a slow device takes its time. */
const Patience = 3000;
const SlowPatience = 30_000;

/**
 * One showing of a film, from its first byte to its end. Whatever goes wrong, the player may try again or skip, and
 * `OnCompleted` comes exactly once. Until `Dispose` the heads-up display is away.
 *
 *     this._film = new MediaVideoProxy(VideoDefine.C2, this.Context.Res, this.ViewModel.Video);
 *     this._film.OnCompleted.on(this.OnEnd, this);
 */
export class MediaVideoProxy {
    readonly OnCompleted = new KGUIEvent();

    private readonly _source: string;
    private _state = VideoProxyState.NONE;
    private _timer?: Timer;
    private _question?: AlertOptions;
    private _isWaiting = false;
    private _isOver = false;
    private _isDisposed = false;

    /** `source`: an asset path, or the address of a file that is loaded while it plays. */
    constructor(
        source: string,
        private readonly _res: ResProxy,
        private readonly _player: UIVideoPlayer,
    ) {
        this._source = SourceOf(source);
        CommonBitMgr.Instance.Clear(this, CommonBit.ALL);
        _player.Node.On(UIVideoPlayer.EventVideo, this.OnNews, this);
        this.LoadVideo();
    }

    get State() {
        return this._state;
    }

    Dispose() {
        if (this._isDisposed) return;
        this._isDisposed = true;
        this._timer?.Cancel();
        this._player.Node.OffOwner(this);
        this._player.URL = '';
        this.HideLoading();
        this.CloseQuestion();
        CommonBitMgr.Instance.Recover(this);
    }

    private LoadVideo() {
        if (IsFile(this._source)) {
            this.InitVideoClip();
            return;
        }
        this.GoTo(VideoProxyState.LOADING);
        this.ShowLoading();
        this._res.Preload(this._source.replace(/#.*/, '')).On((load) => {
            if (this._isDisposed) return;
            if (load.Error) {
                this.Ask(VIDEO_LOAD_FAILED, () => this.LoadVideo());
                return;
            }
            this.GoTo(VideoProxyState.LOADED);
            this.InitVideoClip();
        });
    }

    private ShowLoading() {
        if (this._isWaiting) return;
        this._isWaiting = true;
        EventSingle.Instance.Dispatch(EventDefine.LOADING_SHOW);
    }

    private HideLoading() {
        if (!this._isWaiting) return;
        this._isWaiting = false;
        EventSingle.Instance.Dispatch(EventDefine.LOADING_HIDE);
    }

    private InitVideoClip() {
        this.GoTo(VideoProxyState.META_LOADING);
        this.ShowLoading();
        const { SoundMute, SoundVolume } = AudioDataMgr.Instance;
        this._player.Muted = SoundMute;
        this._player.Volume = SoundVolume;
        this.AwaitNews(VideoProxyState.META_LOAD_TIMEOUT, VIDEO_META_LOAD_TIMEOUT, () => this.InitVideoClip());
        this._player.URL = this._source;
    }

    private OnNews(...[news]: unknown[]) {
        const isLoading = this._state === VideoProxyState.META_LOADING || this._state === VideoProxyState.META_LOADED;
        switch (news as FilmNews) {
            case 'meta-loaded':
                // A film whose head is there may still be stuck.
                if (this._state === VideoProxyState.META_LOADING) this.GoTo(VideoProxyState.META_LOADED);
                return;
            case 'ready-to-play':
                if (!isLoading) return;
                this.GoTo(VideoProxyState.READY_TO_PLAY);
                // It may begin within the call, or never.
                this.AwaitNews(VideoProxyState.PAUSED_TIMEOUT, VIDEO_PLAY_ERROR, () => this._player.resume());
                this._player.play();
                return;
            case 'playing':
                this.HideLoading();
                this.GoTo(VideoProxyState.PLAYING);
                break;
            case 'waiting':
                if (this._state !== VideoProxyState.PLAYING) return;
                this.AwaitNews(VideoProxyState.PAUSED_TIMEOUT, VIDEO_PLAY_ERROR, () => this.InitVideoClip());
                return;
            case 'paused':
                this.GoTo(VideoProxyState.PAUSED);
                this.AwaitNews(VideoProxyState.PAUSED_TIMEOUT, VIDEO_PLAY_ERROR, () => this._player.resume());
                return;
            case 'stopped':
                this.GoTo(VideoProxyState.STOPPED);
                break;
            case 'error':
                this.GoTo(VideoProxyState.ERROR);
                this.Ask(VIDEO_PLAY_ERROR, () => this.InitVideoClip());
                break;
            case 'completed':
                this.Complete();
                break;
        }
        this._timer?.Cancel();
    }

    /** A film that was skipped may go on by itself, and end once more. */
    private Complete() {
        this._timer?.Cancel();
        this.GoTo(VideoProxyState.COMPLETED);
        if (this._isOver) return;
        this._isOver = true;
        this.OnCompleted.dispatch();
    }

    private AwaitNews(state: VideoProxyState, message: I18nString, retry: () => void) {
        this._timer?.Cancel();
        const isHalted = this._state === VideoProxyState.PAUSED && !Platform.IsMiniGame;
        const patience = isHalted ? Patience : SlowPatience;
        this._timer = TimerMgr.Instance.AddDelayTimer(patience, () => {
            this.GoTo(state);
            this.Ask(message, retry);
        });
    }

    private GoTo(state: VideoProxyState) {
        if (state === this._state) return;
        Log.Info(`[MediaVideoProxy] video(${this._source}) state changed: ${this._state} => ${state}`);
        this._state = state;
    }

    /** The picture is away while the player decides. */
    private Ask(message: I18nString, retry: () => void) {
        this.HideLoading();
        this.CloseQuestion();
        this._player.Node.Active = false;
        AlertMgr.Instance.Open((alert) => {
            this._question = alert;
            alert.Content = `${message.ToLocalString()}\n${VIDEO_OPERATION_TIP.ToLocalString()}`;
            alert.LeftOption = {
                EvName: SKIP.ToLocalString(),
                Callback: () => {
                    this.CloseQuestion();
                    this.Complete();
                },
            };
            alert.RightOption = {
                EvName: Retry.ToLocalString(),
                Callback: () => {
                    this.CloseQuestion();
                    this._player.Node.Active = true;
                    retry();
                },
            };
        }, this);
    }

    private CloseQuestion() {
        if (this._question) AlertMgr.Instance.Close(this._question);
        this._question = undefined;
    }
}
