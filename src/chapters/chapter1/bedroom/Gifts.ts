import { GiftType } from '../../../state/C1Progress';
import { C1 } from '../C1';

/** How each gift sounds when it breaks, and what the record then says. */
export const gifts = {
    [GiftType.COSMETICS]: { sound: 'AUDIO_102', broken: 'GIFT_HIT_COSMETICS' },
    [GiftType.RABBIT_DOLL]: { sound: 'AUDIO_103', broken: 'GIFT_HIT_RABBIT_DOLL' },
    [GiftType.PERFUME]: { sound: 'AUDIO_104', broken: 'GIFT_HIT_PERFUME' },
    [GiftType.FLOWER]: { sound: 'AUDIO_104', broken: 'GIFT_HIT_FLOWER' },
} as const;

export function IsWhole(gift: GiftType) {
    return !C1.Has(gifts[gift].broken);
}
