import type { DialogueViewModel } from '#models';
import { GameAudioMgr } from '../../../audio/GameAudioMgr';
import { Async } from '../../../core/async/Async';
import { AsyncGroup } from '../../../core/async/AsyncGroup';
import { EventDefine } from '../../../core/events/EventDefine';
import { EventSingle } from '../../../core/events/EventSingle';
import { Platform } from '../../../core/Platform';
import type { Timer } from '../../../core/time/Timer';
import { type StoryOptionTable, StoryOptionTableRepository, type StoryTable } from '../../../data/tables/StoryTables';
import { host } from '../../../engine/Engine';
import type { SoundClip } from '../../../engine/Host';
import type { Tween } from '../../../engine/Tween';
import { AwaitPictures } from '../../../res/AwaitPictures';
import { CommonBit, CommonBitMgr } from '../../../state/CommonBitMgr';
import { StoryDataMgr } from '../../../state/StoryDataMgr';
import { DefineView } from '../../../view/DefineView';
import { UIBaseCtrl } from '../../../view/UIBaseCtrl';
import { UIKeys } from '../../../view/UIKeys';
import { UISwitch } from '../../../widgets/buttons/UISwitch';
import { ShowIdolAlert } from '../ShowIdolAlert';
import { type AudioFrameEvent, CallBack, type DialogueIntent, type RowCallback } from './DialogueIntent';
import { FacesOf, Speaker } from './Speaker';
import { type Rows, RowsAfter, RowsOf } from './StoryRows';

/** Milliseconds from a player's decision to their touch. */
const Reaction = 300;

/** What a row still waits for before it has been told. */
type Hold = 'start' | 'text' | 'voice' | 'answer' | 'penalty';

/** A row while it is told. Its times are the game's: a device's clock may be set back meanwhile. */
interface Telling {
    readonly row: Readonly<StoryTable>;
    readonly begun: number;
    readonly holds: Set<Hold>;
    /** When the text had come to its end by itself. */
    typed?: number;
    audioEvent?: AudioFrameEvent;
    hasEnded: boolean;
}

/**
 * Tells a dialogue row by row. A tap completes the line, the next one goes on. Callbacks may begin another dialogue,
 * freeze this one or close it; whoever calls one looks afterwards whether the row is still the same.
 */
class DialogueViewCtrl extends UIBaseCtrl<DialogueViewModel> {
    private readonly _speaker = new Speaker(this.ViewModel, this.Context.Res);
    private _request?: DialogueIntent;
    private _queue: Rows = [];
    private _telling?: Telling;
    /** What the next row waits for: nobody speaks before their face is there. */
    private _faces?: Async;
    private _isFrozen = false;
    /** The last row has been told. */
    private _isOver = false;
    /** Nobody speaks behind a fade. */
    private _isWaiting = false;
    private _autoPlay?: Timer;
    private _audioEvent?: Timer;
    private _clearing?: Tween;

    /** Who speaks first is there from the beginning. */
    OnPreShow(group: AsyncGroup, request: DialogueIntent) {
        group.AddAsync(this.LoadFaces(RowsOf(request.group)[0]));
    }

    OnShow(request: DialogueIntent) {
        const { AutoPlaySwitch, DialogueAudio } = this.ViewModel;
        this.OnClick('NextBtn', this.OnNext);
        this.OnClick('SkipBtn', this.OnSkip);
        this.OnNode(AutoPlaySwitch.Node, UISwitch.EventType.StateChanged, this.OnAutoPlayChanged);
        this.OnSignal(DialogueAudio.OnLoaded, this.OnVoiceLoaded);
        this.OnSignal(DialogueAudio.OnEnded, () => this.Release('voice'));
        this.Listen(EventDefine.STORY_DIALOGUE_RESET, this.OnReset);
        this.Listen(EventDefine.STORY_DIALOGUE_FREEZE, this.OnFreeze);
        this.Listen(EventDefine.AUDIO_CHANGE_VOLUME, (type, volume) => DialogueAudio.SetVolume(type, volume));
        this.Listen(EventDefine.AUDIO_SET_MUTE, (type, isMuted) => DialogueAudio.SetMute(type, isMuted));
        this.Listen(EventDefine.ReduceHeartCompleted, this.OnPenaltyPaid);
        DialogueAudio.Initialize(this.Context.Res);
        this._isWaiting = true;
        this.Begin(request);
    }

    OnTransitioning() {
        this.ViewNode.Active = false;
    }

    /** During a long fade the box may have had to make room for other pictures: no word comes before it. */
    OnTransitionEnd() {
        const begin = () => {
            if (!this._isWaiting) return;
            this._isWaiting = false;
            this.ViewNode.Active = true;
            this.StartRow();
        };
        const pictures = AwaitPictures(this.ViewNode);
        if (pictures) this.Context.UI.BlockWhile(pictures.On(begin));
        else begin();
    }

    OnHide() {
        this._isWaiting = false;
        this.Clear();
        if (!this._request?.notResetBGMOnCompleted) GameAudioMgr.Instance.PlayDefaultBGM();
        this._request = undefined;
    }

    private OnReset(request: DialogueIntent) {
        this.Begin(request);
        if (!this._isWaiting) this.StartRow();
    }

    private Begin(request: DialogueIntent) {
        const { DarkMask, ContentNode, AutoPlaySwitch } = this.ViewModel;
        this.Clear();
        this._request = request;
        this._queue = RowsOf(request.group);
        for (const row of this._queue) this.LoadFaces(row);
        CommonBitMgr.Instance.Clear(this, CommonBit.LEFT_RIGHT, CommonBit.RIGHT_GROUP, CommonBit.LEFT_GROUP);
        DarkMask.Active = request.showDarkMask;
        ContentNode.Active = !request.hideContent;
        AutoPlaySwitch.State = request.autoPlay;
        this.Freeze(false);
    }

    /** Leaves nothing of a dialogue: no rows, no answers, no voice, no text half typed. */
    private Clear() {
        const { Typewriter, DialogueAudio } = this.ViewModel;
        this._telling = undefined;
        this._faces = undefined;
        this._queue = [];
        this._isOver = false;
        this.CancelTimers();
        CommonBitMgr.Instance.Recover(this);
        DialogueAudio.Stop();
        Typewriter.SetContent('');
        this.HideOptions();
        this._speaker.Reset();
        this.RefreshMoreSign();
    }

    // A row, from its start to the next one

    private StartRow() {
        const faces = this.LoadFaces(this._queue[0]);
        this._faces = faces;
        faces.On(() => {
            if (this._faces === faces) this.TellRow();
        });
    }

    private LoadFaces(row?: Readonly<StoryTable>) {
        const faces = new AsyncGroup();
        for (const face of row ? FacesOf(row) : []) faces.AddAsync(this.Context.Res.Preload(face));
        faces.End();
        return faces;
    }

    private TellRow() {
        const request = this._request;
        const [row, ...queue] = this._queue;
        this.CancelTimers();
        if (!request || !row) {
            this.Complete();
            return;
        }
        this._queue = queue;
        this.ViewModel.SkipBtn.Node.Active = Platform.IsEditorPage && queue.length > 0 && !row.Options.length;
        const begun = host.clock.Elapsed;
        const audioEvent = request.audioEvents.get(row.Id);
        const telling: Telling = { row, begun, holds: new Set(['start']), audioEvent, hasEnded: false };
        this._telling = telling;
        this.RefreshMoreSign();
        this.CallForRow('StepStart', request.stepEvents.get(row.Id)?.onStart);
        if (this._telling !== telling) return;
        if (!request.hideContent) this._speaker.Show(row);
        this.Speak(telling);
        if (row.Effect === 1) EventSingle.Instance.Dispatch(EventDefine.APP_SCENE_SHAKE);
        if (row.BGM > 0) GameAudioMgr.Instance.PlayBgm(row.BGM);
        else if (row.BGM < 0) GameAudioMgr.Instance.StopBgm();
        this.Write(telling, request);
        this.Release('start');
    }

    private Speak({ row, holds }: Telling) {
        const { DialogueAudio } = this.ViewModel;
        DialogueAudio.Stop();
        if (!row.Dubbing) return;
        holds.add('voice');
        DialogueAudio.Play(row.Dubbing, row.Volume);
    }

    private Write(telling: Telling, { hideContent, stepParams }: DialogueIntent) {
        const { row, holds } = telling;
        const typed = () => {
            telling.typed = host.clock.Elapsed;
            if (this._telling === telling) this.OnTyped(row);
        };
        const { typeInterval, clearAfter } = stepParams.get(telling.row.Id) ?? {};
        if (clearAfter !== undefined) this.ClearAfter(clearAfter / 1000);
        holds.add('text');
        if (hideContent) typed();
        else this.ViewModel.Typewriter.Do(row.Content.ToLocalString(), typed, typeInterval);
    }

    private ClearAfter(seconds: number) {
        this._clearing = this.Tween(this.ViewNode).Delay(seconds).To(0.8, { Opacity: 0 }).Start();
    }

    private OnTyped(row: Readonly<StoryTable>) {
        const options = row.Options.flatMap((id) => StoryOptionTableRepository.Instance.GetByPk(id) ?? []);
        if (options.length) this.ShowOptions(options);
        this.Release('text');
    }

    /** When nothing holds the row any more, it has been told; in auto play the next one follows. */
    private Release(hold?: Hold) {
        const telling = this._telling;
        const request = this._request;
        if (!telling || !request) return;
        if (hold) telling.holds.delete(hold);
        if (telling.holds.size) return;
        this.RefreshMoreSign();
        if (!this.EndRow(telling) || !this.ViewModel.AutoPlaySwitch.State) return;
        const lasted = host.clock.Elapsed - telling.begun;
        const least = request.stepParams.get(telling.row.Id)?.minDuration ?? request.minDuration;
        const pause = Math.max(0, least - lasted) + request.autoPlayDelay;
        this._autoPlay?.Cancel();
        if (pause > 0) this._autoPlay = this.Timer.AddDelayTimer(pause, this.GoOn, this);
        else this.StartRow();
    }

    /** Tells the caller, once for each row however it ends. False when the dialogue shall not go on from here. */
    private EndRow(telling: Telling) {
        if (!telling.hasEnded) {
            telling.hasEnded = true;
            this.RunAudioEvent();
            if (this._telling === telling) {
                this.CallForRow('StepEnd', this._request?.stepEvents.get(telling.row.Id)?.onEnd);
            }
        }
        return this._telling === telling && !this._isFrozen;
    }

    private GoOn() {
        if (this._telling && this.EndRow(this._telling)) this.StartRow();
    }

    /** The callback may begin the next dialogue in this view; then it stays open. */
    private Complete() {
        const request = this._request;
        if (!request) return;
        this._telling = undefined;
        this._isOver = true;
        CommonBitMgr.Instance.Recover(this);
        CallBack(request, ', Completed', request.onCompleted);
        StoryDataMgr.Instance.WatchStoryGroup(request.key);
        if (!this._isOver) return;
        this.AwaitLastTap();
        this.Close();
    }

    /** Whoever taps quickly through the last words does not mean what stands behind them. */
    private AwaitLastTap() {
        const calm = new Async();
        host.clock.After(Reaction, () => calm.Completed());
        this.Context.UI.BlockWhile(calm);
    }

    // The player

    private OnNext() {
        const telling = this._telling;
        if (!telling) return;
        if (telling.holds.size === 0) {
            if (!this.IsMeantForText(telling)) this.GoOn();
            return;
        }
        this.ViewModel.Typewriter.Done();
        telling.typed = undefined;
        // The voice speaks on, but the next tap need not wait for it.
        telling.holds.delete('voice');
        this.RefreshMoreSign();
    }

    /** Who sees half a line and taps to have the rest may come a moment after it: they have not read it yet. */
    private IsMeantForText({ typed }: Telling) {
        return typed !== undefined && host.clock.Elapsed - typed < Reaction;
    }

    /** For developers: the next question, or the last row, at once. */
    private OnSkip() {
        while (this._queue.length > 1 && !this._queue[0]?.Options.length) this._queue = this._queue.slice(1);
        this.StartRow();
        this.ViewModel.Typewriter.Done();
    }

    private OnAutoPlayChanged() {
        this.RefreshMoreSign();
        if (this.ViewModel.AutoPlaySwitch.State && this._telling?.holds.size === 0) this.GoOn();
    }

    private ShowOptions(options: readonly Readonly<StoryOptionTable>[]) {
        const { OptionsGroup, NextBtn } = this.ViewModel;
        this._telling?.holds.add('answer');
        for (const option of options) {
            OptionsGroup.AddOption(option.Content.ToLocalString(), () => this.OnOptionSelected(option));
        }
        NextBtn.Interactable = false;
        this.OfferChoice(OptionsGroup.Node);
    }

    private HideOptions() {
        const { OptionsGroup, NextBtn } = this.ViewModel;
        OptionsGroup.CleanOptions();
        OptionsGroup.Node.Active = false;
        NextBtn.Interactable = true;
        this.GiveInputBack();
    }

    private OnOptionSelected(option: Readonly<StoryOptionTable>) {
        const telling = this._telling;
        const request = this._request;
        if (!telling || !request) return;
        const { row, holds } = telling;
        this.HideOptions();
        StoryDataMgr.Instance.SetOption(row.Id, option.Id);
        const where = ` (${row.Id}), option: ${option.Id}, OptionSelected`;
        CallBack(request, where, request.onOptionSelected, row, option);
        if (this._telling !== telling) return;
        this._queue = RowsAfter(option, this._queue);
        if (option.IdolId > 0) {
            holds.add('penalty');
            ShowIdolAlert(option.IdolId);
        } else {
            this.OnAnswered(telling);
        }
    }

    private OnPenaltyPaid() {
        const telling = this._telling;
        if (telling?.holds.delete('penalty')) this.OnAnswered(telling);
    }

    private OnAnswered({ holds }: Telling) {
        holds.delete('answer');
        this.GoOn();
    }

    // What others ask of it

    private OnFreeze(isFrozen: boolean) {
        this.Freeze(isFrozen);
        if (!isFrozen) this.Release();
    }

    private Freeze(isFrozen: boolean) {
        this._isFrozen = isFrozen;
        this.ViewModel.BlockInput.Active = isFrozen || this._request?.blockInput === true;
        // What the player chooses from meanwhile has its own controls there.
        this.ViewModel.AutoPlaySwitch.Node.Active = !isFrozen && this._request?.hideAutoPlayToggle !== true;
        this.RefreshMoreSign();
    }

    private OnVoiceLoaded(clip?: SoundClip) {
        const time = this._telling?.audioEvent?.time;
        if (!clip) this.Release('voice');
        if (!clip || time === undefined) return;
        const seconds = time > 0 ? time : clip.duration + time;
        if (seconds > 0) this._audioEvent = this.Timer.AddDelayTimer(seconds * 1000, this.RunAudioEvent, this);
        else this.RunAudioEvent();
    }

    /** It is forgotten before it runs: one that fails is not tried again. */
    private RunAudioEvent() {
        const telling = this._telling;
        const event = telling?.audioEvent;
        if (!telling || !event) return;
        telling.audioEvent = undefined;
        this.CallForRow('AudioFrame', event.callback);
    }

    private CancelTimers() {
        this._autoPlay?.Cancel();
        this._audioEvent?.Cancel();
        this._clearing?.Stop();
        this.ViewNode.Opacity = 255;
    }

    /** The sign that a tap brings the next row. */
    private RefreshMoreSign() {
        const { MoreSign, AutoPlaySwitch } = this.ViewModel;
        MoreSign.Node.Active = this._telling?.holds.size === 0 && !this._isFrozen && !AutoPlaySwitch.State;
    }

    private CallForRow(what: string, callback?: RowCallback) {
        const row = this._telling?.row;
        if (this._request && row) CallBack(this._request, `, option: ${row.Id}, ${what}`, callback, row);
    }
}

export const DialogueView = DefineView(UIKeys.DialogueView, DialogueViewCtrl);
