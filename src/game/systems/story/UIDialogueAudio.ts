import { AudioDataMgr } from '../../../audio/AudioDataMgr';
import { AudioType } from '../../../audio/AudioType';
import { Log } from '../../../core/Log';
import { Component } from '../../../engine/Component';
import { host } from '../../../engine/Engine';
import type { SoundClip, Voice } from '../../../engine/Host';
import type { AssetModule } from '../../../res/AssetModule';
import { KGUIEvent } from '../../../widgets/KGUIEvent';

/** A voice on its way or sounding. */
interface Speech {
    readonly volume: number;
    voice?: Voice;
    recycle?: () => void;
}

/** The voice of a dialogue: one clip at a time, as loud as the player wants its channel. */
export class UIDialogueAudio extends Component {
    /** Brings the clip, or nothing when there is none to be had. */
    readonly OnLoaded = new KGUIEvent<[clip: SoundClip | undefined]>();
    /** The voice has come to its end, or was stopped. */
    readonly OnEnded = new KGUIEvent();

    protected _type: number = AudioType.SOUND;
    private _res?: AssetModule;
    private _volume = 1;
    private _isMuted = false;
    private _speech?: Speech;

    /** Takes the player's settings, and whose the clips are. */
    Initialize(res: AssetModule) {
        this._res = res;
        const { SoundMute, SoundVolume, MusicMute, MusicVolume, DubMute, DubVolume } = AudioDataMgr.Instance;
        const settings = {
            [AudioType.SOUND]: [SoundVolume, SoundMute],
            [AudioType.MUSIC]: [MusicVolume, MusicMute],
            [AudioType.DUB]: [DubVolume, DubMute],
        } as const;
        [this._volume, this._isMuted] = settings[this._type as AudioType];
    }

    /** `volume` is a number as the table has it; an empty text is full volume. */
    Play(path: string, volume: string) {
        const res = this._res;
        if (!res) return;
        const speech: Speech = { volume: volume ? Number(volume) : 1 };
        this._speech = speech;
        res.LoadAsync(path, 'sound').On((load) => {
            const sound = load.GetResult();
            if (this._speech === speech) {
                if (!sound) this._speech = undefined;
                if (!sound) Log.Error(`voice ${path}:`, load.Error);
                this.OnLoaded.dispatch(sound?.Clip);
            }
            // Stopped meanwhile, perhaps by whoever has just heard of it.
            if (sound && this._speech === speech) this.Sound(speech, sound.Clip, () => res.Recycle(sound));
            else res.Recycle(sound);
        });
    }

    Stop() {
        const speech = this._speech;
        if (!speech) return;
        this._speech = undefined;
        speech.voice?.Stop();
        speech.recycle?.();
        this.OnEnded.dispatch();
    }

    SetVolume(type: number, volume: number) {
        if (type !== this._type) return;
        this._volume = volume;
        this.ApplyVolume();
    }

    SetMute(type: number, isMuted: boolean) {
        if (type !== this._type) return;
        this._isMuted = isMuted;
        this.ApplyVolume();
    }

    private Sound(speech: Speech, clip: SoundClip, recycle: () => void) {
        speech.recycle = recycle;
        speech.voice = host.sound.Play(clip, { volume: 0, loop: false, ended: () => this.Stop() });
        this.ApplyVolume();
    }

    private ApplyVolume() {
        const { voice, volume } = this._speech ?? {};
        if (voice && volume !== undefined) voice.volume = this._isMuted ? 0 : this._volume * volume;
    }
}
