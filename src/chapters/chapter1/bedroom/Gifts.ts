import { GiftType } from '../../../state/C1Progress';
import { C1 } from '../C1';

/** How each gift sounds under a hand and when it breaks, and what the record then says. */
export const gifts = {
    [GiftType.COSMETICS]: { touch: 'WoodIsTouched', sound: 'GiftBoxBreaks', broken: 'GIFT_HIT_COSMETICS' },
    [GiftType.RABBIT_DOLL]: { touch: 'ClothIsTouched', sound: 'ClothTears', broken: 'GIFT_HIT_RABBIT_DOLL' },
    [GiftType.PERFUME]: { touch: 'GlassIsTouched', sound: 'GlassBreaks', broken: 'GIFT_HIT_PERFUME' },
    [GiftType.FLOWER]: { touch: 'GlassIsTouched', sound: 'GlassBreaks', broken: 'GIFT_HIT_FLOWER' },
} as const;

export function IsWhole(gift: GiftType) {
    return !C1.Has(gifts[gift].broken);
}
