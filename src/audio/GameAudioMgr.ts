import { AudioDefine } from '#numbers';
import { Log } from '../core/Log';
import { Singleton } from '../core/Singleton';
import { AudioTableRepository } from '../data/tables/AudioTables';
import { AudioMgr } from './AudioMgr';
import { AudioType } from './AudioType';
import { BgmFade } from './BgmFade';

/**
 * What the game plays: one piece of background music, and sounds.
 *
 *     GameAudioMgr.Instance.PlaySound(AudioDefine.AUDIO_141);
 *     GameAudioMgr.Instance.PlayBgm(AudioDefine.AUDIO_5);
 */
export class GameAudioMgr extends Singleton {
    static get Instance() {
        return Singleton.Of(GameAudioMgr);
    }

    private _curBGM?: number;
    private _defaultBGM?: number = AudioDefine.AUDIO_4;
    private _fade?: BgmFade;
    /** Whether a sound began since the last frame. */
    private _hasSounded = false;
    /** A click that waits for the frame's end, and whether it is a one-shot. */
    private _click?: { readonly isOneShot: boolean };

    /** The music that plays, or comes. */
    get BGM() {
        return this._curBGM;
    }

    get DefaultBGM() {
        return this._defaultBGM;
    }

    /** Fades over to another piece of music; the same one goes on undisturbed. */
    PlayBgm(id: number | undefined) {
        if (id !== undefined && this.IsOfType(id, AudioType.MUSIC)) this.ChangeBgm(id);
    }

    /** Fades the music out and tells which it was; music that cannot be heard ends at once. */
    StopBgm(): number | undefined {
        const id = this._curBGM;
        if (id === undefined) return undefined;
        if (AudioMgr.Instance.IsPlaying(id)) {
            this.ChangeBgm(undefined);
            return id;
        }
        AudioMgr.Instance.Stop(id);
        this._curBGM = undefined;
        return undefined;
    }

    /** The music to which screens return. */
    SetDefaultBGM(id: number | undefined, play = true) {
        this._defaultBGM = id;
        if (play) this.PlayBgm(id);
    }

    PlayDefaultBGM() {
        this.PlayBgm(this._defaultBGM);
    }

    /** Begins the current music again if it fell silent. */
    ReactiveBGM() {
        if (this._curBGM !== undefined) AudioMgr.Instance.Play(this._curBGM, false);
    }

    /** A one-shot sounds over earlier ones of the same id; otherwise the id's own voice plays. */
    PlaySound(id: number, isOneShot = true) {
        if (!this.IsOfType(id, AudioType.SOUND)) return;
        if (id === AudioDefine.AUDIO_3) {
            this._click = { isOneShot };
            return;
        }
        this._hasSounded = true;
        AudioMgr.Instance.Play(id, isOneShot);
    }

    /** Plays a sound unless it is still sounding from here. */
    PlaySoundNoRepeated(id: number) {
        if (!AudioMgr.Instance.IsPlaying(id)) this.PlaySound(id, false);
    }

    StopSound(id: number) {
        if (this.IsOfType(id, AudioType.SOUND)) AudioMgr.Instance.Stop(id);
    }

    Pause(id: number) {
        AudioMgr.Instance.Pause(id);
    }

    Resume(id: number) {
        AudioMgr.Instance.Resume(id);
    }

    Update(dt: number) {
        // Every tap asks for a click; one that makes a sound of its own needs none.
        if (this._click && !this._hasSounded) AudioMgr.Instance.Play(AudioDefine.AUDIO_3, this._click.isOneShot);
        this._click = undefined;
        this._hasSounded = false;
        if (!this._fade?.Update(dt)) this._fade = undefined;
    }

    private ChangeBgm(id: number | undefined) {
        if (id === this._curBGM) return;
        const leaving = this._fade?.From;
        // No more than two are heard at a time.
        if (leaving !== undefined && leaving !== id) AudioMgr.Instance.Stop(leaving);
        this._fade = new BgmFade(this._curBGM, id);
        this._curBGM = id;
    }

    private IsOfType(id: number, type: AudioType) {
        const fits = AudioTableRepository.Instance.GetByPk(id)?.Type === type;
        if (!fits) Log.Error(`仅${AudioType[type]}类型可使用此接口播放`, id);
        return fits;
    }
}
