import { C1 } from '../C1';

/** With the second one the story goes on at once, and nobody leaves before it. */
export function PickPhoto(photo: 'WeddingPhoto' | 'ProposalPhoto') {
    C1.Pick(photo);
    if (C1.Picked('WeddingPhoto', 'ProposalPhoto')) C1.HoldMap('Photos');
}

/** With both in hand the story goes on at the wall: what lies before it makes way. */
export function IsPhotoStoryDue() {
    return C1.Picked('WeddingPhoto', 'ProposalPhoto') && !C1.Told('WholePhotos');
}
