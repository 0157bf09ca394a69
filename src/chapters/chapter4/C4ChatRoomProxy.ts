import type { AudioViewModel } from '#models';
import { Dialogues, Sounds } from '#names';
import { AudioMgr } from '../../audio/AudioMgr';
import { PauseBgm, ResumeBGM } from '../../audio/BGMUtil';
import { Log } from '../../core/Log';
import { Tween } from '../../engine/Tween';
import { ChatRoomProxy, type ChatRoomProxyOptions } from '../../game/phone/chat/ChatRoomProxy';
import { PhoneMgr } from '../../game/phone/PhoneMgr';
import { GuidanceStart } from '../../game/systems/guidance/Guidance';
import { GuidanceDefine } from '../../game/systems/guidance/GuidanceDefine';
import { ChapterTransitionType } from '../../state/ChapterType';
import { PhoneDataMgr, PhoneState } from '../../state/PhoneDataMgr';
import { UIButton } from '../../widgets/buttons/UIButton';
import { C4 } from './C4';

/** A spliced recording turns 绫花 against a friend. The player answers with the whole one, and a warning is found. */
export class C4ChatRoomProxy extends ChatRoomProxy {
    readonly TransitionMsg = ChapterTransitionType.Chapter4;
    readonly TransitionVote = 0.45;
    readonly BreakingMsg = ChapterTransitionType.Chapter4 + 1;
    readonly BreakingVote = 0.5;
    readonly ReleaseMsg = ChapterTransitionType.Chapter4 + 2;
    readonly ReleaseVote = 0.8;
    private _recording?: AudioViewModel;
    /** Seconds, once they are known. */
    private _length?: number;
    private _end?: Tween;
    private _isShown = false;

    IsShowBreaking() {
        return PhoneDataMgr.Instance.State === PhoneState.C4Breaking;
    }

    AllowReply() {
        return C4.Told('WhatLingReallySaid') && C4.Picked('RestoredRecording');
    }

    IsReleased() {
        return C4.Has('PHONE_SUBMIT_RECORD');
    }

    /** Nobody leaves before they have seen what was folded away. */
    OnReleaseCompleted() {
        C4.Add('PHONE_SUBMIT_RECORD');
        PhoneMgr.Instance.PreventQuitApp = true;
    }

    override OnChatCompleted() {
        if (!C4.Has('PHONE_SUBMIT_RECORD') || C4.Has('HAS_SHOW_FOLD_GUIDANCE')) return;
        C4.Add('HAS_SHOW_FOLD_GUIDANCE');
        GuidanceStart({ Id: GuidanceDefine.C4_PHONE_FOLD_MSG });
        PhoneMgr.Instance.PreventQuitApp = false;
    }

    override OnChatRoomHide() {
        PhoneMgr.Instance.PreventQuitApp = false;
    }

    override OnInitBreakingView(recording: AudioViewModel | undefined) {
        this._recording = recording;
        recording?.CloseBtn.Node.On(UIButton.EventClick, this.CloseBreakingView, this);
        recording?.ReplayBtn.Node.On(UIButton.EventClick, this.Play, this);
    }

    override OnShowBreakingView() {
        if (!this._recording) return;
        this._isShown = true;
        if (!C4.Told('SplicedRecording')) PhoneDataMgr.Instance.NeedPlayStoryGroupId = Dialogues.SplicedRecording;
        this._recording.SubtitlesAnimation.Node.Active = false;
        this.Play();
    }

    override OnHideBreakingView() {
        this._isShown = false;
        this.Stop();
    }

    /** Words and sound begin together, so the words wait for the sound; without it one can only try again. */
    private Play() {
        if (this._length !== undefined) {
            this.PlayFor(this._length);
            return;
        }
        const query = AudioMgr.Instance.GetDuration(Sounds.LeakedRecordingPlays);
        query.On(() => {
            if (query.Error) Log.Error(`the leaked recording cannot be played: ${query.Error.message}`);
            else this._length = query.Duration;
            if (this._length !== undefined && this._isShown) this.PlayFor(this._length);
        });
    }

    private PlayFor(seconds: number) {
        if (!this._recording || this._end) return;
        const { ReplayBtn, SubtitlesAnimation, WaveAnim } = this._recording;
        ReplayBtn.Node.Active = false;
        SubtitlesAnimation.Node.Active = true;
        C4.Sound('LeakedRecordingPlays');
        WaveAnim.Play();
        SubtitlesAnimation.Play('play');
        PauseBgm();
        this._end = new Tween(ReplayBtn.Node).Delay(seconds).Call(() => this.Stop());
        this._end.Start();
    }

    private Stop() {
        if (!this._recording || !this._end) return;
        const { ReplayBtn, SubtitlesAnimation, WaveAnim } = this._recording;
        ResumeBGM();
        this._end.Stop();
        this._end = undefined;
        C4.Hush('LeakedRecordingPlays');
        WaveAnim.Stop();
        SubtitlesAnimation.Stop();
        SubtitlesAnimation.Node.Active = false;
        ReplayBtn.Node.Active = true;
    }
}

export const C4Chat: ChatRoomProxyOptions = {
    type: C4ChatRoomProxy,
    breakingView: 'Phone/Prefabs/ChatRoom/Chapter4/AudioView',
    breakingPreview: 'Phone/Prefabs/ChatRoom/Chapter4/AudioPreview',
};
