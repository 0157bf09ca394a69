import { Items } from '#names';
import { GiftType } from '../../../state/C1Progress';
import { C1, ChapterBusiness } from '../C1';
import { gifts, IsWhole } from './Gifts';

/** Where the slider has to stop, as a part of its track. The drawing shows it as a bright notch. */
const SliderWindow = { from: 0.78, to: 0.86 };

/** The pink, the blue and the yellow shoe. */
const shoes = {
    [Items.PinkShoe]: 'PinkShoe',
    [Items.BlueShoe]: 'BlueShoe',
    [Items.YellowShoe]: 'YellowShoe',
} as const;
type Shoe = (typeof shoes)[keyof typeof shoes];

/** The rules of the bedroom's first wall: how the door, the parcel and the gifts open. */
export class C1BedchamberW1Business extends ChapterBusiness {
    override OnEnable() {
        this.OnEvent('C1_W1_DOOR_USED_HANGER', () => this.Try('WireHanger', 'DoorIsBolted'));
        this.OnEvent('C1_W1_DOOR_MATCH_GAME_SLIDER', this.OnSliderStopped);
        this.OnEvent('C1_W1_EXPRESS_BOX_USED_BRASS_KNUCKLE', () => this.Try('BrassKnuckles', 'ParcelNeedsBlade'));
        this.OnEvent('C1_W1_EXPRESS_BOX_OPEN', () => C1.Add('EXPRESS_BOX_OPEN'));
        this.OnEvent('C1_W1_EXPRESS_BOX_PICKUP_JOYSTICK', () => C1.Pick('Crank'));
        this.OnEvent('C1_W1_GIFT_CHECK', this.OnGiftTried);
    }

    /** Uses the thing if the player has chosen it; otherwise says what is in the way. */
    private Try(item: 'BrassKnuckles' | 'WireHanger', otherwise: 'ParcelNeedsBlade' | 'DoorIsBolted') {
        if (!C1.Used(item) && !C1.UseSelected(item)) C1.Tip(otherwise);
    }

    private OnSliderStopped(ratio: number) {
        if (C1.Has('BEDCHAMBER_DOOR_MINIGAME_COMPLETED')) return;
        if (ratio >= SliderWindow.from && ratio <= SliderWindow.to) C1.Add('BEDCHAMBER_DOOR_MINIGAME_COMPLETED');
        else C1.LoseHeart('MissedLatch');
    }

    private OnGiftTried(gift: GiftType, item: number) {
        if (item === Items.SignalDetector) this.Scan(gift);
        else if (item in shoes) this.Hit(gift, shoes[item as keyof typeof shoes]);
    }

    private Hit(gift: GiftType, shoe: Shoe) {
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
    private Scan(gift: GiftType) {
        if (gift !== GiftType.FLOWER) {
            C1.Tip('GiftIsHarmless');
            return;
        }
        C1.Use('SignalDetector');
        C1.Add('GIFT_CHECK_COMPLETED');
    }
}
