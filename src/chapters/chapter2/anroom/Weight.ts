import { C2 } from '../C2';

/** Whoever has read the snack cabinet's scale looks for something heavy, until the suitcase is packed. */
export function SeeksWeight() {
    return C2.Told('SnacksByWeight') && !C2.Picked('Suitcase');
}
