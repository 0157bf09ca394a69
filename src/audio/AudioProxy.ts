import { AudioExtTableRepository, type AudioTable } from '../data/tables/AudioTables';
import { host } from '../engine/Engine';
import type { LoopPoints, SoundClip, Voice } from '../engine/Host';

/**
 * A row of the audio table in use. It has one voice of its own, which can be paused and goes on in a loop if the row
 * says so, and any number of one-shots, which sound over each other to their ends.
 */
export class AudioProxy {
    private _clip?: SoundClip;
    private _voice?: Voice;
    private readonly _shots = new Set<Voice>();
    /** The own voice was asked for and has not come to its end. */
    private _isOn = false;
    private _isPaused = false;

    /** `_level` is the row's share of its full volume, for fades. */
    constructor(
        readonly Row: Readonly<AudioTable>,
        private _channelVolume: number,
        private _isMuted: boolean,
        private _level: number,
    ) {}

    /** Whether the own voice sounds. */
    get IsPlaying() {
        return this._voice !== undefined && !this._isPaused;
    }

    /** Seconds of the own voice that have reached the player's ear; absent while nothing does. */
    get Heard() {
        return this._voice?.heard;
    }

    get Level() {
        return this._level;
    }

    set Level(level: number) {
        this._level = level;
        this.ApplyVolume();
    }

    set ChannelVolume(volume: number) {
        this._channelVolume = volume;
        this.ApplyVolume();
    }

    /** Muted music ends, and begins anew when it may be heard again. */
    set IsMuted(isMuted: boolean) {
        this._isMuted = isMuted;
        this.Refresh();
    }

    /** The clip has arrived. If the own voice was paused meanwhile, it waits. */
    Begin(clip: SoundClip, isOneShot: boolean) {
        this._clip = clip;
        this.Sound(clip, isOneShot);
    }

    /** Leaves a voice that sounds alone. */
    Play(isOneShot: boolean) {
        if (this.IsPlaying) return;
        this._isPaused = false;
        this._isOn = false;
        this.EndVoice();
        if (this._clip) this.Sound(this._clip, isOneShot);
    }

    Pause() {
        this._isPaused = true;
        this.Refresh();
    }

    Resume() {
        this._isPaused = false;
        this.Refresh();
    }

    Stop() {
        this.EndVoice();
        for (const shot of this._shots) shot.Stop();
        this._shots.clear();
    }

    private Sound(clip: SoundClip, isOneShot: boolean) {
        if (isOneShot && !this.Row.Loop) {
            const ended = () => this._shots.delete(shot);
            const shot = host.sound.Play(clip, { volume: this.Volume, loop: false, ended });
            this._shots.add(shot);
        } else {
            this._isOn = true;
            this.Refresh();
        }
    }

    private Refresh() {
        if (this._isMuted) this.EndVoice();
        else if (this._isPaused) this._voice?.Pause();
        else if (this._voice) this._voice.Resume();
        else if (this._isOn && this._clip) this._voice = this.NewVoice(this._clip);
    }

    private NewVoice(clip: SoundClip) {
        const ended = () => {
            this._isOn = false;
            this._voice = undefined;
        };
        const loop = this.Row.Loop > 0 && LoopOf(this.Row.Id, clip);
        // The parts of a song are rows of their own: begun in one frame, they stay together to the sample.
        return host.sound.Play(clip, { volume: this.Volume, loop, at: host.clock.Elapsed, ended });
    }

    private EndVoice() {
        this._voice?.Stop();
        this._voice = undefined;
    }

    private get Volume() {
        return this.Row.Volume * this._channelVolume * this._level;
    }

    private ApplyVolume() {
        for (const voice of this._shots) voice.volume = this.Volume;
        if (this._voice) this._voice.volume = this.Volume;
    }
}

/** Where a looping clip returns: as it says itself, or around its body, when the table knows the length of that. */
function LoopOf(id: number, { loop, duration }: SoundClip): boolean | LoopPoints {
    const body = AudioExtTableRepository.Instance.GetByPk(id)?.Duration;
    if (loop || !body || body >= duration) return true;
    const leadIn = (duration - body) / 2;
    return [leadIn, leadIn + body];
}
