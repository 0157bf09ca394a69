import { GiftType } from '../../../state/C1Progress';
import { C1 } from '../C1';

/** How each gift sounds under a hand and when it breaks, and what the record then says. */
export const gifts = {
    [GiftType.COSMETICS]: { touch: 'AUDIO_901', sound: 'AUDIO_102', broken: 'GIFT_HIT_COSMETICS' },
    [GiftType.RABBIT_DOLL]: { touch: 'AUDIO_904', sound: 'AUDIO_103', broken: 'GIFT_HIT_RABBIT_DOLL' },
    [GiftType.PERFUME]: { touch: 'AUDIO_903', sound: 'AUDIO_104', broken: 'GIFT_HIT_PERFUME' },
    [GiftType.FLOWER]: { touch: 'AUDIO_903', sound: 'AUDIO_104', broken: 'GIFT_HIT_FLOWER' },
} as const;

export function IsWhole(gift: GiftType) {
    return !C1.Has(gifts[gift].broken);
}
