import { AudioMgr } from '../../../audio/AudioMgr';
import { TweenBuilder } from '../../../core/tweens/TweenBuilder';
import { TweenTask } from '../../../core/tweens/TweenTask';
import { Component } from '../../../engine/Component';
import type { DisplayNode } from '../../../engine/DisplayNode';
import { MusicTimeline } from './MusicTimeline';
import type { MusicNoteInfo, MusicTrackInfo } from './MusicTrackInfo';
import { MusicTweenMgr } from './MusicTweenMgr';
import type { UIBeatCtrl } from './UIBeatCtrl';
import { UIMusicNote } from './UIMusicNote';
import type { UIMusicNoteFactory } from './UIMusicNoteFactory';

/** Who keeps the score. */
export interface IMusicTrackEventHandler {
    /** A caught note; 1 is perfect, 0 the edge of the window. */
    OnBeat(accuracy: number): void;
    OnMiss(): void;
    /** The track has stopped already. */
    OnCompleted(): void;
}

enum Status {
    NONE = 0,
    RUNNING = 1,
    PAUSED = 2,
}

/** Seconds by which notes and music may part before the notes give way. */
const MaxDrift = 0.03;
/** A trail that is erased so far is done. */
const Erased = 0.999;

/**
 * The lane on which notes run towards the hit point while the song plays. One touch anywhere catches the first note that
 * is near enough. Distances in units, times in milliseconds.
 */
export class UIMusicTrack extends Component {
    protected _noteFactory: UIMusicNoteFactory | null = null;
    protected _beatCtrl: UIBeatCtrl | null = null;
    protected _speedPerMS = 1;
    protected _bornX = 850;
    /** Where the closing circle sets in. */
    protected _forcastX = 0;
    protected _perfectX = -525;
    /** In this width around the perfect place a note can be caught. */
    protected _reactionDis = 200;
    /** Where a missed note has faded. */
    protected _deadX = -725;
    /** The run goes on for so long after the chart. */
    protected _suffixTime = 500;
    private _status = Status.NONE;
    private _audios: readonly number[] = [];
    private _info?: MusicTrackInfo;
    private _handler?: IMusicTrackEventHandler;
    private readonly _tweens = new MusicTweenMgr();
    private readonly _timeline = new MusicTimeline();
    private _next = 0;
    private _isPressed = false;
    private _caught?: UIMusicNote;
    private _eraseRatio = 0;
    private _drift = 0;

    get IsPlaying() {
        return this._status === Status.RUNNING;
    }

    /** The parts of the song, which play together. */
    SetAudios(...ids: readonly number[]) {
        this._audios = ids;
    }

    SetTrackInfo(info: MusicTrackInfo) {
        this._info = info;
        this._noteFactory?.InitPool(info.poolLimit);
    }

    SetTemplate(node: DisplayNode) {
        const note = node.GetComponent(UIMusicNote);
        if (!note) return;
        this._noteFactory?.SetTemplate(note);
        if (this._info) this._noteFactory?.InitPool(this._info.poolLimit);
    }

    SetEventHandler(handler: IMusicTrackEventHandler) {
        this._handler = handler;
    }

    Play() {
        if (this._status !== Status.NONE) return;
        this._status = Status.RUNNING;
        this._tweens.Start();
        for (const id of this._audios) AudioMgr.Instance.Play(id, false);
        this._next = 0;
        this._drift = 0;
        this._timeline.Reset();
    }

    Pause() {
        if (this._status !== Status.RUNNING) return;
        this._status = Status.PAUSED;
        this._tweens.Pause();
        for (const id of this._audios) AudioMgr.Instance.GetAudioSoruce(id)?.Pause();
    }

    Resume() {
        if (this._status !== Status.PAUSED) return;
        this._status = Status.RUNNING;
        this._tweens.Resume();
        this._drift = 0;
        for (const id of this._audios) AudioMgr.Instance.GetAudioSoruce(id)?.Resume();
    }

    /** What is in flight goes back, and a finger that is still down counts for nothing any more. */
    Stop() {
        if (this._status === Status.NONE) return;
        this._status = Status.NONE;
        this._isPressed = false;
        this.LetGo();
        this._tweens.Stop();
        for (const id of this._audios) AudioMgr.Instance.Stop(id);
    }

    Clean() {
        this.Stop();
        this._noteFactory?.Clean();
        this._audios = [];
        this._info = undefined;
        this._handler = undefined;
    }

    override OnEnable() {
        this.Node.On('touch-start', this.OnTouchStart, this);
        this.Node.On('touch-end', this.OnTouchEnd, this);
        this.Node.On('touch-cancel', this.OnTouchEnd, this);
    }

    override OnDisable() {
        this.Node.OffOwner(this);
    }

    override Update(seconds: number) {
        if (!this.IsPlaying || !this._info) return;
        this._timeline.Update(this.InStep(seconds));
        this.CheckCaught();
        const elapsed = this._timeline.ElapsedTime;
        if (elapsed - this._suffixTime > this._info.total) {
            this.Stop();
            this._handler?.OnCompleted();
            return;
        }
        const next = this._info.notes[this._next];
        if (next && elapsed >= next.time - this.Approach) {
            this._next++;
            this.Spawn(next);
        }
        this._tweens.Update(this._timeline.DeltaTime);
    }

    /**
     * The frame's length, changed where the notes must wait for the music or catch up with it: the player goes by what
     * they hear. Once both are in step, small differences are the clocks' own unrest.
     */
    private InStep(seconds: number) {
        const heard = AudioMgr.Instance.GetAudioSoruce(this._audios[0] ?? 0)?.Heard;
        if (heard === undefined) return seconds;
        const apart = heard - this._timeline.ElapsedTime / 1000 - seconds;
        if (Math.abs(apart) <= this._drift) return seconds;
        const isBehind = seconds + apart >= 0;
        this._drift = isBehind ? MaxDrift : 0;
        return Math.max(0, seconds + apart);
    }

    private get Way() {
        return Math.sign(this._perfectX - this._bornX);
    }

    private get HalfWindow() {
        return this._reactionDis / 2;
    }

    /** How long a note is on its way to the perfect place. */
    private get Approach() {
        return Math.abs(this._perfectX - this._bornX) / this._speedPerMS;
    }

    private Spawn({ time, duration }: MusicNoteInfo) {
        const note = this._noteFactory?.Create();
        if (!note) return;
        const speed = this._speedPerMS;
        // Frames fall where they fall: a note sets out from where it should be by now, less what this frame still adds.
        const due = this._timeline.ElapsedTime - time + this.Approach;
        const late = due - this._timeline.DeltaTime;
        const flight = this.Approach + this.HalfWindow / speed - late;
        const start = this._bornX + this.Way * late * speed;
        note.Node.X = start;
        note.SetOpacity(255);
        note.SetTrailActive(duration > 1);
        if (duration > 1) note.SetTrailWidth(duration * speed);
        const travel = new TweenBuilder<UIMusicNote>(flight)
            .SetUserData(note)
            .OnUpdate((progress) => {
                note.Node.X = start + this.Way * flight * speed * progress;
            })
            .OnCompleted(() => this.Miss(note))
            .OnCanceled(() => {
                // A caught note stays where it is.
                if (this._status === Status.NONE) this._noteFactory?.Recycle(note);
            });
        this._tweens.NoteGroup.Add(new TweenTask(travel.Build()));
        const sight = Math.abs(this._forcastX - this._bornX) / speed;
        const closing = Math.abs(this._perfectX - this._forcastX) / speed;
        this._beatCtrl?.Forcast(sight - late, closing, this._tweens.CustomGroup);
        const opening = this.Approach - this.HalfWindow / speed - due;
        this._timeline.SetAlarm(note.Index, opening, this._reactionDis / speed);
    }

    private Miss(note: UIMusicNote) {
        this._handler?.OnMiss();
        this._timeline.DeleteAlarm(note.Index);
        const from = this._perfectX + this.Way * this.HalfWindow;
        const way = this._deadX - from;
        const recycle = () => this._noteFactory?.Recycle(note);
        const fade = new TweenBuilder(Math.abs(way) / this._speedPerMS)
            .OnUpdate((progress) => {
                note.Node.X = from + way * progress;
                note.SetOpacity(255 * (1 - progress));
            })
            .OnCompleted(recycle)
            .OnCanceled(recycle);
        note.Node.X = from;
        this._tweens.CustomGroup.Add(new TweenTask(fade.Build()));
    }

    private OnTouchStart() {
        if (!this.IsPlaying || this._isPressed) return;
        this._isPressed = true;
        this._beatCtrl?.PressStart(this._tweens.CustomGroup);
        this.Catch();
    }

    /** Also during a pause: the finger is not there any more when the run goes on. */
    private OnTouchEnd() {
        if (!this._isPressed) return;
        this._isPressed = false;
        this._beatCtrl?.PressEnd(this._tweens.CustomGroup);
        if (this._caught) this.Judge(this._caught);
    }

    private Catch() {
        const { NoteGroup } = this._tweens;
        for (let place = 0; place < NoteGroup.Length; place++) {
            const flight = NoteGroup.Get(place);
            if (!flight?.IsRunning || !this._timeline.IsRinging(flight.UserData.Index)) continue;
            const note = flight.UserData;
            flight.Stop();
            this._caught = note;
            this._eraseRatio = 0;
            this._beatCtrl?.SetBeatTipActive(true);
            this._beatCtrl?.SetBeatRatio(note.HasTrail ? 0 : this.AccuracyOf(note));
            return;
        }
    }

    /** A tap is judged when its window closes, a held note when its trail is gone, if the finger has not left before. */
    private CheckCaught() {
        const note = this._caught;
        if (!note) return;
        if (!note.HasTrail) {
            if (!this._timeline.IsRinging(note.Index)) this.Judge(note);
            return;
        }
        this._eraseRatio = note.EraseTrail(this._timeline.DeltaTime * this._speedPerMS);
        this._beatCtrl?.SetBeatRatio(this._eraseRatio);
        if (this._eraseRatio > Erased) this.Judge(note);
    }

    private Judge(note: UIMusicNote) {
        const accuracy = this.AccuracyOf(note) * (note.HasTrail ? this._eraseRatio : 1);
        this.LetGo();
        this._handler?.OnBeat(accuracy);
    }

    private LetGo() {
        const note = this._caught;
        if (!note) return;
        this._caught = undefined;
        this._timeline.DeleteAlarm(note.Index);
        this._beatCtrl?.SetBeatTipActive(false);
        this._noteFactory?.Recycle(note);
    }

    private AccuracyOf(note: UIMusicNote) {
        return 1 - Math.abs(note.Node.X - this._perfectX) / this.HalfWindow;
    }
}
