import { Sounds } from '#names';

/** The record's word for "none chosen". */
export const NoSong = -1;

/** What the television offers, in the order of its menu; the dance mat lights up to the same beat. */
export const songs: readonly number[] = [Sounds.IdolSong, Sounds.PlasticSong, Sounds.MoonlightSong, Sounds.FitnessSong];
