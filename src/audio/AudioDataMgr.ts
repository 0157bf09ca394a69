import { DataSingleton } from '../core/DataSingleton';
import { KeyValue } from '../core/KeyValue';
import { Singleton } from '../core/Singleton';

/** The player's settings of sound. To change one, raise `AUDIO_CHANGE_VOLUME` or `AUDIO_SET_MUTE`. */
export class AudioDataMgr extends DataSingleton {
    static get Instance() {
        return Singleton.Of(AudioDataMgr);
    }

    /** Volumes go from 0 to 1. */
    MusicVolume = KeyValue.BaseMusicVolume;
    SoundVolume = KeyValue.BaseSoundVolume;
    DubVolume = 1;
    MusicMute = false;
    SoundMute = false;
    DubMute = false;
}
