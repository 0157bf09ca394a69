import type { MusicGameViewModel } from '#models';
import { AudioDefine, IdolDefine } from '#numbers';
import { AudioMgr } from '../../../audio/AudioMgr';
import { GameAudioMgr } from '../../../audio/GameAudioMgr';
import { AsyncGroup } from '../../../core/async/AsyncGroup';
import { EventDefine } from '../../../core/events/EventDefine';
import { EventSingle } from '../../../core/events/EventSingle';
import { FrameworkEventDefine } from '../../../core/events/FrameworkEventDefine';
import { FrameworkEventSingle } from '../../../core/events/FrameworkEventSingle';
import { Log } from '../../../core/Log';
import { Platform } from '../../../core/Platform';
import { StringDefine } from '../../../data/StringDefine';
import type { DisplayNode } from '../../../engine/DisplayNode';
import { host } from '../../../engine/Engine';
import { AppDataMgr } from '../../../state/AppDataMgr';
import { ChapterTransitionType } from '../../../state/ChapterType';
import { CommonBit, CommonBitMgr } from '../../../state/CommonBitMgr';
import { Ask } from '../../../view/Ask';
import { DefineView } from '../../../view/DefineView';
import { UIBaseCtrl } from '../../../view/UIBaseCtrl';
import { UIKeys } from '../../../view/UIKeys';
import { ShowIdolAlert } from '../../systems/ShowIdolAlert';
import { MusicGameGuidanceCtrl } from './MusicGameGuidance';
import { GetMusicGameIntent, GetMusicGameLevel } from './MusicGameUtils';
import { MusicProgress } from './MusicProgress';
import type { MusicTrackInfo } from './MusicTrackInfo';
import type { IMusicTrackEventHandler } from './UIMusicTrack';

/** Seconds after which a player wonders where the button is: a slow phone takes its time to tune the song. */
const Patience = 0.5;

/** The rhythm game between two chapters: one more voice of the stolen song comes back. */
export class MusicGameViewCtrl extends UIBaseCtrl<MusicGameViewModel> implements IMusicTrackEventHandler {
    private _transition = ChapterTransitionType.None;
    private _template?: DisplayNode;
    /** The chart and its notes are there. */
    private _isReady = false;
    private _isOver = false;
    private _noteShare = 0;
    private readonly _progress = new MusicProgress(this.ViewModel);

    OnShow() {
        const { MusicTrack, SkipBtn, Voices, PauseNode, SecretComma, LitFlag } = this.ViewModel;
        this.OnClick('StartBtn', this.Play);
        this.OnClick('PauseBtn', this.Pause);
        this.OnClick('ResumeBtn', this.Resume);
        this.OnClick('RestartBtn', this.Restart);
        this.OnClick('SettlementBtn', this.OnSettlement);
        this.OnClick('SkipBtn', () => ShowIdolAlert(IdolDefine.IDOL_23, false));
        this.OnClick('RuleBtn', this.ShowRules);
        this.OnClick('CloseRuleBtn', this.HideRules);
        this.OnClick('RuleMaskBtn', this.HideRules);
        this.Listen(EventDefine.ReduceHeartCompleted, (penalty) => {
            if (penalty === IdolDefine.IDOL_23) this.Leave();
        });
        // Whoever is called away, or asks for the settings, finds the song waiting and not half over.
        this.Listen(EventDefine.APP_HIDE, this.Interrupt);
        this.Listen(EventDefine.ALERT_OPEN, this.Interrupt);
        FrameworkEventSingle.Instance.On(FrameworkEventDefine.UI_OPENED, this, this.Interrupt);
        CommonBitMgr.Instance.Set(this, CommonBit.HEART);
        EventSingle.Instance.Dispatch(EventDefine.CLICK_AUDIO_UPDATE, false);
        GameAudioMgr.Instance.StopBgm();

        this._isOver = false;
        this._transition = AppDataMgr.Instance.CurrentTransitionType;
        Voices.Index = GetMusicGameLevel(this._transition);
        SecretComma.Active = this._transition === ChapterTransitionType.Ending;
        LitFlag.Active = !SecretComma.Active;
        MusicTrack.SetEventHandler(this);
        PauseNode.Active = false;
        this.HideRules();
        this.ShowPlaying(false);
        this.HideSettlement();
        this._progress.Reset();
        this._progress.PlaceMark();
        SkipBtn.Node.Active = false;
        if (AppDataMgr.Instance.IsMusicGameFailed()) this.ShowSkip();
        this.Load();
    }

    OnUpdate(dt: number) {
        this._progress.Update(dt);
    }

    OnHide() {
        FrameworkEventSingle.Instance.Off(FrameworkEventDefine.UI_OPENED, this, this.Interrupt);
        CommonBitMgr.Instance.Recover(this);
        EventSingle.Instance.Dispatch(EventDefine.CLICK_AUDIO_UPDATE, true);
        this.ViewModel.MusicTrack.Clean();
        this._isReady = false;
        if (this._template) this.Context.Res.Recycle(this._template, true);
        this._template = undefined;
        this.HideSettlement();
    }

    OnBeat(accuracy: number) {
        this.ViewModel.MusicEvaluator.Evaluate(accuracy);
        this._progress.Add(accuracy, this._noteShare);
    }

    OnMiss() {
        this.ViewModel.MusicEvaluator.Evaluate(0);
    }

    OnCompleted() {
        const { Settlement, SuccessSpine, FailedSpine, SettlementBtn, GoOn, StartBtn } = this.ViewModel;
        // The bar stands still, so that it says the same when the player goes on.
        this._progress.Stop();
        const { IsWhole } = this._progress;
        this.ShowPlaying(false);
        StartBtn.Node.Active = false;
        Log.Info(`[MusicGame] OnCompleted, success: ${IsWhole}`);
        if (IsWhole && this._transition === ChapterTransitionType.Ending) {
            this.Leave();
            return;
        }
        if (!IsWhole) AppDataMgr.Instance.SetMusicGameFailed();
        GameAudioMgr.Instance.PlaySound(IsWhole ? AudioDefine.AUDIO_391 : AudioDefine.AUDIO_390);
        Settlement.Active = true;
        SettlementBtn.Interactable = false;
        const record = IsWhole ? SuccessSpine : FailedSpine;
        record.Node.Active = true;
        record.SetAnimation('kaishi', false, () => {
            Log.Info('[MusicGame] OnCompleted, SettlementBtn active');
            SettlementBtn.Interactable = true;
            GoOn.Active = true;
            record.SetAnimation('animation', true);
        });
    }

    /** The song, its chart and the notes; nobody can play before all are there. */
    private Load() {
        const { MusicTrack, StartBtn, Tuning } = this.ViewModel;
        const { audioId, configFile, notePrefab } = GetMusicGameIntent(this._transition);
        const began = host.clock.Elapsed;
        StartBtn.Node.Active = false;
        Tuning.Active = false;
        const sign = this.After(Patience, () => {
            Tuning.Active = true;
        });
        MusicTrack.SetAudios(...audioId);
        const { Res } = this.Context;
        const chart = Res.LoadAsync(configFile, 'json');
        const note = Res.LoadPrefabAsync(notePrefab);
        const level = new AsyncGroup();
        for (const part of [AudioMgr.Instance.Preload(...audioId), chart, note]) level.AddAsync(part);
        level.End();
        level.On(() => {
            sign.Stop();
            Tuning.Active = false;
            const file = chart.GetResult();
            const template = note.GetResult();
            Res.Recycle(file);
            if (!this.Enable || !file || !template) {
                Res.Recycle(template, true);
                if (this.Enable) this.OnLoadFailed(chart.Error ?? note.Error);
                return;
            }
            const info = file.Json as MusicTrackInfo;
            this._noteShare = 1 / info.notes.length;
            this._template = template;
            MusicTrack.SetTemplate(template);
            MusicTrack.SetTrackInfo(info);
            console.log(`music game preload ${Math.round(host.clock.Elapsed - began)} ms`);
            this._isReady = true;
            StartBtn.Node.Active = true;
        });
    }

    /** A lost network must not cost a heart. */
    private OnLoadFailed(error?: Error) {
        Log.Error(`[MusicGame] ${error?.message}`);
        Ask(
            StringDefine.Net_Error.ToLocalString(),
            [StringDefine.Skip, this.Leave.bind(this)],
            [
                StringDefine.Retry,
                () => {
                    if (this.Enable) this.Load();
                },
            ],
        );
    }

    private Play() {
        if (!this._isReady) return;
        this.ShowPlaying(true);
        this.ViewModel.SkipBtn.Node.Active = false;
        this._progress.Stop();
        Log.Info('[MusicGame] Start');
        this.ViewModel.MusicTrack.Play();
    }

    private Pause() {
        this.ViewModel.PauseNode.Active = true;
        this.ViewModel.MusicTrack.Pause();
    }

    private Interrupt() {
        if (this.ViewModel.MusicTrack.IsPlaying) this.Pause();
    }

    private Resume() {
        this.ViewModel.PauseNode.Active = false;
        this.ViewModel.MusicTrack.Resume();
    }

    private Restart() {
        this.ViewModel.PauseNode.Active = false;
        this.ViewModel.MusicTrack.Stop();
        this._progress.Reset();
        this.Play();
    }

    /**
     * Who reads cannot play; closing the rules leaves the pause to be ended by the player. They lie over its panel, beside
     * the thief's words while those are heard.
     */
    private ShowRules() {
        const { RuleNode, RulePanel, GuidanceNode, PauseNode, PausePanel } = this.ViewModel;
        RuleNode.Active = true;
        if (!GuidanceNode.Active) RulePanel.X = 0;
        if (!PauseNode.Active) this.Pause();
        PausePanel.Active = false;
    }

    private HideRules() {
        this.ViewModel.RuleNode.Active = false;
        this.ViewModel.PausePanel.Active = true;
    }

    private OnSettlement() {
        if (this._progress.IsWhole) {
            this.Leave();
            return;
        }
        this._progress.Reset();
        this.HideSettlement();
        this.ShowPlaying(false);
        this.ShowSkip();
    }

    /** Once, however often it is asked for. */
    private Leave() {
        if (this._isOver) return;
        this._isOver = true;
        EventSingle.Instance.Dispatch(EventDefine.MUSIC_GAME_COMPLETED);
    }

    private ShowPlaying(isPlaying: boolean) {
        const { StartBtn, PauseBtn, EffectNode } = this.ViewModel;
        StartBtn.Node.Active = !isPlaying;
        PauseBtn.Node.Active = isPlaying;
        EffectNode.Node.Active = isPlaying;
    }

    private HideSettlement() {
        const { Settlement, SuccessSpine, FailedSpine, GoOn } = this.ViewModel;
        for (const record of [SuccessSpine, FailedSpine]) {
            record.Stop();
            record.Node.Active = false;
        }
        GoOn.Active = false;
        Settlement.Active = false;
    }

    private ShowSkip() {
        const { SkipBtn, SkipSprite } = this.ViewModel;
        SkipBtn.Node.Active = true;
        // Nobody has hearts to lose there.
        if (Platform.IsSteam)
            SkipSprite.SetSprite(this.Context.Res, 'MusicGame/Images/bottom_music_video2/spriteFrame');
    }
}

export const MusicGameView = DefineView(UIKeys.MusicGameView, MusicGameViewCtrl, MusicGameGuidanceCtrl);
