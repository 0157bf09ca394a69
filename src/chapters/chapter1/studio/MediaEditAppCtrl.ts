import type { C1RecordingStudio_W2MediaEditAppModel } from '#models';
import { Items, Sounds } from '#names';
import { AudioMgr } from '../../../audio/AudioMgr';
import { EventDefine } from '../../../core/events/EventDefine';
import { Log } from '../../../core/Log';
import type { Tween } from '../../../engine/Tween';
import { ApplicationCtrl } from '../../../view/ApplicationCtrl';
import { HorizontalSeatSwop } from '../../../widgets/locks/HorizontalSeatSwop';
import { LockTime } from '../../ChapterCtrl';
import { C4 } from '../../chapter4/C4';

/** Where the clips stand, and where they make way for the words while they play. */
const Heights = { rest: 185, playing: 370 };
const MoveTime = 0.2;

/** How long the words take, in seconds, where the recording cannot be had. */
const SilentLength = 10;

/** What the phone has recorded, and can be laid beside the clips. */
const tracks = [
    { flag: 'HAS_IMPORT_HACKER_AUDIO', toggle: 'HackerAudioToggle', track: 'HackerTrack' },
    { flag: 'HAS_IMPORT_CAT_AUDIO', toggle: 'MeowToggle', track: 'MeowTrack' },
] as const;

/** The computer's sound editor: nine clips of one recording, to be put into the order in which they were spoken. */
export class MediaEditAppCtrl extends ApplicationCtrl<C1RecordingStudio_W2MediaEditAppModel> {
    private _check?: Tween;
    private _isShown = false;
    private _isPlaying = false;

    OnShow() {
        const { AudioEditor, FuncSelectNode, ImportDialogue, SubtitlesAnimation, ContentNode } = this.ViewModel;
        this._isShown = true;
        this._isPlaying = false;
        this.OnClick('PlayBtn', this.OnPlay);
        this.OnClick('TipBtn', () => C4.Tip('ClipEndsMustMatch'));
        this.OnClick('FuncSelectBtn', () => {
            FuncSelectNode.Active = !FuncSelectNode.Active;
        });
        this.OnClick('ImportBtn', this.ChooseTracks);
        this.OnClick('CancelBtn', () => {
            ImportDialogue.Active = false;
        });
        this.OnClick('ConfirmBtn', this.Import);
        this.OnNode(AudioEditor.Node, HorizontalSeatSwop.SEAT_STATE_UPDATE, this.OnSorted);
        this.Listen(EventDefine.ITEM_DETAIL_CLOSE, (item, isPicked) => {
            if (item === Items.RestoredRecording && isPicked) this.Play(true);
        });
        AudioEditor.Reset(C4.Progress.AudioOrders);
        FuncSelectNode.Active = false;
        ImportDialogue.Active = false;
        SubtitlesAnimation.Node.Active = false;
        ContentNode.Y = Heights.rest;
        C4.Raise('C1_W6_PC_UPDATE_MEDIA_NOTICE_LABEL');
        this.Refresh();
        this.CheckSoon();
        this.PointAtTracks();
    }

    OnHide() {
        this._isShown = false;
        this.EndWords();
        C4.Hush('FullRecordingPlays');
    }

    private Refresh() {
        this.ViewModel.BlockInput.Node.Active = C4.Picked('RestoredRecording');
        for (const { flag, track } of tracks) this.ViewModel[track].Active = C4.Has(flag);
    }

    /** The clips can be sorted by ear; what the phone has recorded shows how. */
    private PointAtTracks() {
        const isHelped = tracks.some(({ flag }) => C4.Has(flag));
        if (!isHelped && !C4.Picked('RestoredRecording')) C4.Tip('MeowCanBeImported');
    }

    private OnSorted() {
        C4.Progress.AudioOrders = this.ViewModel.AudioEditor.GetUids();
        this.CheckSoon();
    }

    private CheckSoon() {
        this._check?.Stop();
        this._check = this.After(LockTime, () => {
            if (C4.Picked('RestoredRecording')) return;
            if (!C4.Fits('C4_RECORDING_STUDIO_ORDER_ID', C4.Progress.AudioOrders.join(''))) return;
            C4.Pick('RestoredRecording');
            // Until it was talked over there is nothing to post.
            C4.HoldMap('WholeSentence');
            this.Refresh();
        });
    }

    /** There are none without a cable. */
    private ChooseTracks() {
        this.ViewModel.FuncSelectNode.Active = false;
        this.ViewModel.ImportDialogue.Active = true;
        for (const { flag, toggle } of tracks) {
            this.ViewModel[toggle].IsChecked = C4.Has(flag);
            this.ViewModel[toggle].Node.Active = C4.Used('DataCable');
        }
    }

    private Import() {
        this.ViewModel.ImportDialogue.Active = false;
        for (const { flag, toggle } of tracks) {
            if (this.ViewModel[toggle].IsChecked) C4.Add(flag);
            else C4.Forget(flag);
        }
        this.Refresh();
    }

    private OnPlay() {
        if (C4.Picked('RestoredRecording')) this.Play(false);
        else C4.Tip('ClipEndsMustMatch');
    }

    /** `isLast`: whoever has heard it for the first time turns to 绫花. */
    private Play(isLast: boolean) {
        if (this._isPlaying) return;
        this._isPlaying = true;
        AudioMgr.Instance.GetDuration(Sounds.FullRecordingPlays).On((query) => {
            if (query.Error) Log.Error(`the recording is shown without its sound: ${query.Error}`);
            if (this._isShown) this.Run(query.Duration || SilentLength, isLast);
        });
    }

    private Run(seconds: number, isLast: boolean) {
        const { SubtitlesAnimation, AudioFrame } = this.ViewModel;
        C4.Sound('FullRecordingPlays');
        SubtitlesAnimation.Node.Active = true;
        SubtitlesAnimation.Play('play');
        AudioFrame.Duration = seconds;
        AudioFrame.Play();
        this.MoveClips(Heights.playing);
        this.After(seconds, () => {
            if (isLast) C4.CloseNear('C1RecordingStudio_W2PC');
            else this.MoveClips(Heights.rest).Call(() => this.EndWords());
        });
    }

    private MoveClips(Y: number) {
        return this.Tween(this.ViewModel.ContentNode).To(MoveTime, { Y }, 'quadInOut').Start();
    }

    private EndWords() {
        const { SubtitlesAnimation, AudioFrame } = this.ViewModel;
        this._isPlaying = false;
        SubtitlesAnimation.Stop();
        SubtitlesAnimation.Node.Active = false;
        AudioFrame.Stop();
    }
}
