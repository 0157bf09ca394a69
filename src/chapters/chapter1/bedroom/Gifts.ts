import type { C1Bedchamber_W1GiftViewModel } from '#models';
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

type Pile = Pick<C1Bedchamber_W1GiftViewModel, 'Cosmetics' | 'RabbitDoll' | 'Perfume' | 'Flower'>;

/** The broken ones are gone, from the wall and from near. */
export function DrawGifts({ Cosmetics, RabbitDoll, Perfume, Flower }: Pile) {
    Cosmetics.Node.Active = IsWhole(GiftType.COSMETICS);
    RabbitDoll.Node.Active = IsWhole(GiftType.RABBIT_DOLL);
    Perfume.Node.Active = IsWhole(GiftType.PERFUME);
    Flower.Node.Active = IsWhole(GiftType.FLOWER);
}

export type Shoe = 'PinkShoe' | 'BlueShoe' | 'YellowShoe';

/** The right one costs the shoe, a harmless one a heart. */
export function HitGift(gift: GiftType, shoe: Shoe) {
    if (!IsWhole(gift)) return;
    const { sound, broken } = gifts[gift];
    C1.Sound(sound);
    C1.Add(broken);
    if (gift === GiftType.FLOWER) {
        C1.Use(shoe);
    } else {
        C1.Tip('WrongGiftSmashed');
        C1.LoseHeart('SmashedHarmlessGift');
    }
}

/** Only the flower makes the detector scream. */
export function ScanGift(gift: GiftType) {
    if (gift !== GiftType.FLOWER) {
        C1.Tip('GiftIsHarmless');
        return;
    }
    C1.Use('SignalDetector');
    C1.Add('GIFT_CHECK_COMPLETED');
}
