import { AudioDefine } from '../../../audio/AudioDefine';
import { GameAudioMgr } from '../../../audio/GameAudioMgr';
import { BaseBusiness } from '../../../core/BaseBusiness';
import { EventDefine } from '../../../core/EventDefine';
import { IdolDefine } from '../../../data/IdolDefine';
import { ItemDefine } from '../../../data/ItemDefine';
import { TipDefine } from '../../../data/TipDefine';
import { ItemService } from '../../../game/systems/ItemService';
import { ShowIdolAlert } from '../../../game/systems/ShowIdolAlert';
import { C1DataMgr } from '../../../state/C1DataMgr';
import { EC1ProgressDefine, GiftType } from '../../../state/C1Progress';
import { TIP } from '../../../view/Tip';

/** Where the slider has to stop, as a part of its track. The drawing shows it as a bright notch. */
const SliderWindow = { from: 0.78, to: 0.86 };

/** How each gift sounds when it breaks, and what the record then says. */
const gifts = {
    [GiftType.COSMETICS]: { sound: AudioDefine.AUDIO_102, broken: EC1ProgressDefine.GIFT_HIT_COSMETICS },
    [GiftType.RABBIT_DOLL]: { sound: AudioDefine.AUDIO_103, broken: EC1ProgressDefine.GIFT_HIT_RABBIT_DOLL },
    [GiftType.PERFUME]: { sound: AudioDefine.AUDIO_104, broken: EC1ProgressDefine.GIFT_HIT_PERFUME },
    [GiftType.FLOWER]: { sound: AudioDefine.AUDIO_104, broken: EC1ProgressDefine.GIFT_HIT_FLOWER },
};

/** The rules of the bedroom's first wall: how the door, the parcel and the gifts open. */
export class C1BedchamberW1Business extends BaseBusiness {
    override OnEnable() {
        this.Listen(EventDefine.C1_W1_DOOR_USED_HANGER, this.OnLatchTried);
        this.Listen(EventDefine.C1_W1_DOOR_MATCH_GAME_SLIDER, this.OnSliderStopped);
        this.Listen(EventDefine.C1_W1_EXPRESS_BOX_USED_BRASS_KNUCKLE, this.OnTapeTried);
        this.Listen(EventDefine.C1_W1_EXPRESS_BOX_OPEN, this.OnBoxPulledOpen);
        this.Listen(EventDefine.C1_W1_EXPRESS_BOX_PICKUP_JOYSTICK, this.OnJoystickTaken);
        this.Listen(EventDefine.C1_W1_GIFT_CHECK, this.OnGiftTried);
    }

    private get Progress() {
        return C1DataMgr.Instance.Progress;
    }

    private OnLatchTried() {
        const items = ItemService.Instance;
        if (items.HasUse(ItemDefine.ITEM_7) || items.UseSelected(ItemDefine.ITEM_7)) return;
        TIP(TipDefine.TIP_1006);
    }

    private OnSliderStopped(ratio: number) {
        if (this.Progress.Has(EC1ProgressDefine.BEDCHAMBER_DOOR_MINIGAME_COMPLETED)) return;
        if (ratio >= SliderWindow.from && ratio <= SliderWindow.to) {
            this.Progress.Add(EC1ProgressDefine.BEDCHAMBER_DOOR_MINIGAME_COMPLETED);
        } else {
            ShowIdolAlert(IdolDefine.IDOL_1);
        }
    }

    private OnTapeTried() {
        const items = ItemService.Instance;
        if (items.HasUse(ItemDefine.ITEM_1) || items.UseSelected(ItemDefine.ITEM_1)) return;
        TIP(TipDefine.TIP_1003);
    }

    private OnBoxPulledOpen() {
        if (this.Progress.Has(EC1ProgressDefine.EXPRESS_BOX_OPEN)) return;
        this.Progress.Add(EC1ProgressDefine.EXPRESS_BOX_OPEN);
    }

    private OnJoystickTaken() {
        ItemService.Instance.PickItem(ItemDefine.ITEM_2);
    }

    private OnGiftTried(gift: GiftType, item: ItemDefine) {
        if (item === ItemDefine.ITEM_16) this.Scan(gift);
        else if ([ItemDefine.ITEM_12, ItemDefine.ITEM_13, ItemDefine.ITEM_14].includes(item)) this.Hit(gift, item);
    }

    private Hit(gift: GiftType, shoe: ItemDefine) {
        const { sound, broken } = gifts[gift];
        if (this.Progress.Has(broken)) return;
        GameAudioMgr.Instance.PlaySound(sound);
        this.Progress.Add(broken);
        if (gift === GiftType.FLOWER) {
            ItemService.Instance.UseItem(shoe);
        } else {
            TIP(TipDefine.TIP_1005);
            ShowIdolAlert(IdolDefine.IDOL_2);
        }
    }

    /** Only the flower makes the detector scream. */
    private Scan(gift: GiftType) {
        if (gift !== GiftType.FLOWER) {
            TIP(TipDefine.TIP_1004);
            return;
        }
        ItemService.Instance.UseItem(ItemDefine.ITEM_16);
        if (this.Progress.Has(EC1ProgressDefine.GIFT_CHECK_COMPLETED)) return;
        this.Progress.Add(EC1ProgressDefine.GIFT_CHECK_COMPLETED);
    }
}
