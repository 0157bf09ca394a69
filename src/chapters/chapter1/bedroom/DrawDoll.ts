import type { C1Bedchamber_W4DollModel } from '#models';
import { C1 } from '../C1';

/** The doll reads, but while the player looks for the photo in its back it has laid the book aside. */
export function DrawDoll({ Reading, Waiting }: Pick<C1Bedchamber_W4DollModel, 'Reading' | 'Waiting'>) {
    Waiting.Active = C1.Told('WatchfulDoll') && !C1.Picked('WeddingPhoto');
    Reading.Active = !Waiting.Active;
}
