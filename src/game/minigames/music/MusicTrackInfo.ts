/** One note of a chart; times in milliseconds. */
export interface MusicNoteInfo {
    /** When it should be hit, from the beginning of the run. */
    readonly time: number;
    /** How long the finger stays; 1 or less is a tap. */
    readonly duration: number;
}

/** The notes of a level, in the order of their times. */
export interface MusicTrackInfo {
    readonly total: number;
    /** How many notes are made before the run begins. */
    readonly poolLimit: number;
    readonly notes: readonly MusicNoteInfo[];
}
