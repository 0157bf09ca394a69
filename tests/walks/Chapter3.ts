import { Ceiling, Dress, Fingerprint } from './DressingRoom';
import { Cloth, Posts, Present, Tape } from './FangRoom';

/** How each hint of the third chapter is followed. */
export const Chapter3 = {
    ...Ceiling,
    ...Posts,
    ...Cloth,
    ...Dress,
    ...Tape,
    ...Fingerprint,
    ...Present,
};
