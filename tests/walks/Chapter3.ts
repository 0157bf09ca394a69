import { Ceiling, Dress, Fingerprint } from './DressingRoom';

/** How each hint of the third chapter is followed. */
export const Chapter3 = {
    ...Ceiling,
    ...Dress,
    ...Fingerprint,
};
