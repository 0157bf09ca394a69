import { Singleton } from '../core/Singleton';

/** Where the controls send their sounds. The game's audio puts its own player here when it starts. */
export class WidgetSounds extends Singleton {
    static get Instance() {
        return Singleton.Of(WidgetSounds);
    }

    Play: (audioId: number) => void = () => {};
}

/** Plays a sound of the audio table; 0 and less are silent. */
export function PlaySound(audioId: number) {
    if (audioId > 0) WidgetSounds.Instance.Play(audioId);
}
