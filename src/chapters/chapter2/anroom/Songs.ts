import { AudioDefine } from '../../../audio/AudioDefine';

/** The record's word for "none chosen". */
export const NoSong = -1;

/** What the television offers, in the order of its menu; the dance mat lights up to the same beat. */
export const songs: readonly number[] = [
    AudioDefine.AUDIO_187,
    AudioDefine.AUDIO_188,
    AudioDefine.AUDIO_189,
    AudioDefine.AUDIO_186,
];
