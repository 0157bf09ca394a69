import { AudioMgr } from '../../../audio/AudioMgr';
import { GameAudioMgr } from '../../../audio/GameAudioMgr';
import { Tween } from '../../../engine/Tween';
import { AppDataMgr } from '../../../state/AppDataMgr';
import type { UIBaseCtrl } from '../../../view/UIBaseCtrl';
import { GetMusicGameIntent } from './MusicGameUtils';

/** Seconds in which the song gives way to what is heard next. */
const FadeTime = 1;

/**
 * What a chapter was played for: all voices that have come back sing together on that screen, also for those who skipped
 * the game. A song that sounds already goes on, so that screens can hand it over.
 */
export function SingRegained(screen: UIBaseCtrl) {
    const voices = GetMusicGameIntent(AppDataMgr.Instance.CurrentTransitionType).audioId;
    GameAudioMgr.Instance.StopBgm();
    // Who comes back to the game has none of them loaded, and they begin together.
    AudioMgr.Instance.Preload(...voices).On(() => {
        if (!screen.Enable || voices.some((voice) => AudioMgr.Instance.IsPlaying(voice))) return;
        for (const voice of voices) AudioMgr.Instance.Play(voice, false);
    });
}

export function FadeRegained() {
    for (const voice of GetMusicGameIntent(AppDataMgr.Instance.CurrentTransitionType).audioId) {
        const source = AudioMgr.Instance.GetAudioSoruce(voice);
        if (!source) continue;
        new Tween(source)
            .To(FadeTime, { Level: 0 })
            .Call(() => AudioMgr.Instance.Stop(voice))
            .Start();
    }
}
