/** The channels, each with its own volume and switch. */
export enum AudioType {
    SOUND = 0,
    MUSIC = 1,
    /** Voices of dialogues; no row of the audio table is one. */
    DUB = 2,
}
