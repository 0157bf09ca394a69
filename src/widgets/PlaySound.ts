import { Singleton } from '../core/Singleton';

interface SoundPlayer {
    PlaySound(audioId: number): void;
    PlaySoundNoRepeated(audioId: number): void;
}

/** Where the controls send their sounds. The game's audio puts itself here when it starts; until then all is silent. */
export class WidgetSounds extends Singleton {
    static get Instance() {
        return Singleton.Of(WidgetSounds);
    }

    Player: SoundPlayer | null = null;
}

/** Plays a sound of the audio table; 0 and less are silent. */
export function PlaySound(audioId: number) {
    if (audioId > 0) WidgetSounds.Instance.Player?.PlaySound(audioId);
}

/** As `PlaySound`, but one that still plays is left to end. */
export function PlaySoundNoRepeated(audioId: number) {
    if (audioId > 0) WidgetSounds.Instance.Player?.PlaySoundNoRepeated(audioId);
}
