import { BaseBusiness } from '../core/BaseBusiness';
import { EventDefine } from '../core/events/EventDefine';
import { Persistence } from '../data/save/Persistence';
import { PersistenceKeys } from '../data/save/PersistenceKeys';
import { AudioDataMgr } from './AudioDataMgr';
import { AudioMgr } from './AudioMgr';
import { AudioType } from './AudioType';
import { GameAudioMgr } from './GameAudioMgr';

/** Where each channel's settings are kept while the game runs, and beyond. */
const channels = [
    {
        type: AudioType.MUSIC,
        volume: 'MusicVolume',
        volumeKey: PersistenceKeys.AUDIO_VOLUME_MUSIC,
        mute: 'MusicMute',
        muteKey: PersistenceKeys.AUDIO_MUTE_MUSIC,
    },
    {
        type: AudioType.SOUND,
        volume: 'SoundVolume',
        volumeKey: PersistenceKeys.AUDIO_VOLUME_SOUND,
        mute: 'SoundMute',
        muteKey: PersistenceKeys.AUDIO_MUTE_SOUND,
    },
    {
        type: AudioType.DUB,
        volume: 'DubVolume',
        volumeKey: PersistenceKeys.AUDIO_VOLUME_DUB,
        mute: 'DubMute',
        muteKey: PersistenceKeys.AUDIO_MUTE_DUB,
    },
] as const;

/** Brings the player's settings to the sound, and the sound through each frame. */
export class AudioBusiness extends BaseBusiness {
    override OnEnable() {
        this.Listen(EventDefine.AUDIO_CHANGE_VOLUME, this.OnChangeVolume);
        this.Listen(EventDefine.AUDIO_SET_MUTE, this.OnSetMute);
        this.Listen(EventDefine.SPLASH_FINISHED, this.OnSplashFinished);
        this.Restore();
    }

    override OnDisable() {
        AudioMgr.Instance.Dispose();
    }

    override OnUpdate(dt: number) {
        GameAudioMgr.Instance.Update(dt);
    }

    /** Only volumes come back: every run begins with all channels on. */
    private Restore() {
        const data = AudioDataMgr.Instance;
        for (const { type, volume, volumeKey, mute } of channels) {
            data[mute] = false;
            data[volume] = Clamp(Persistence.ReadSetting(volumeKey, data[volume]));
            AudioMgr.Instance.SetVolume(type, data[volume]);
        }
    }

    private OnChangeVolume(type: number, asked: number) {
        const data = AudioDataMgr.Instance;
        const channel = channels.find((one) => one.type === type);
        const volume = Clamp(asked);
        if (!channel || data[channel.volume] === volume) return;
        data[channel.volume] = volume;
        Persistence.Write(channel.volumeKey, volume);
        AudioMgr.Instance.SetVolume(type, volume);
    }

    private OnSetMute(type: number, isMuted: boolean) {
        const data = AudioDataMgr.Instance;
        const channel = channels.find((one) => one.type === type);
        if (!channel || data[channel.mute] === isMuted) return;
        data[channel.mute] = isMuted;
        Persistence.Write(channel.muteKey, isMuted);
        AudioMgr.Instance.SetMute(type, isMuted);
    }

    private OnSplashFinished() {
        GameAudioMgr.Instance.PlayDefaultBGM();
    }
}

function Clamp(volume: number) {
    return Math.min(1, Math.max(0, volume));
}
