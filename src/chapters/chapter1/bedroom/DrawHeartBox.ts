import type { C1Bedchamber_W4CabinetModel } from '#models';
import { C1 } from '../C1';

type HeartBox = Pick<C1Bedchamber_W4CabinetModel, 'HeartShut' | 'HeartOpen' | 'HeartPhoto' | 'HeartMagnet'>;

/** Her heart-shaped box as the record has it, on the wall and in the cabinet. */
export function DrawHeartBox({ HeartShut, HeartOpen, HeartPhoto, HeartMagnet }: HeartBox) {
    HeartShut.Active = !C1.Has('CABINET_DECODE_COMPLETED');
    HeartOpen.Active = C1.Has('CABINET_DECODE_COMPLETED');
    HeartPhoto.Active = !C1.Picked('ProposalPhoto');
    HeartMagnet.Active = !C1.Picked('Magnet');
}
