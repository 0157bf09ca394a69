import { AudioDefine } from '../../../audio/AudioDefine';
import { GameAudioMgr } from '../../../audio/GameAudioMgr';
import { BaseBusiness } from '../../../core/BaseBusiness';
import { EventDefine } from '../../../core/EventDefine';
import { ItemDefine } from '../../../data/ItemDefine';
import { TipDefine } from '../../../data/TipDefine';
import { ItemService } from '../../../game/systems/ItemService';
import { C1DataMgr } from '../../../state/C1DataMgr';
import { EC1ProgressDefine } from '../../../state/C1Progress';
import { TIP } from '../../../view/Tip';

/** The rules of the bedroom's second wall: balcony, ironing board and washing machine. */
export class C1BedchamberW2Business extends BaseBusiness {
    override OnEnable() {
        this.Listen(EventDefine.C1_W2_OPEN_DOOR, () => this.Progress.Add(EC1ProgressDefine.BALCONY_DOOR_OPEN));
        this.Listen(EventDefine.C1_W2_PUT_IRONBOARD, this.OnBoardUnfolded);
        this.Listen(EventDefine.C1_W2_WM_OPEN_LAUNDRYBOX, this.OnDetergentBoxOpened);
        this.Listen(EventDefine.C1_W2_WM_OVERTURN_LAUNDRY, this.OnDetergentPoured);
        this.Listen(EventDefine.C1_W2_WM_OPEN_DOOR, () => this.Progress.Add(EC1ProgressDefine.WM_DOOR_OPEN));
        this.Listen(EventDefine.C1_W2_WM_CLOSE_DOOR, () => this.Progress.Deleted(EC1ProgressDefine.WM_DOOR_OPEN));
        this.Listen(EventDefine.C1_W2_WM_WASHING, this.OnMachineStarted);
        this.Listen(EventDefine.C1_W2_WM_PICKUP_KEY, () => ItemService.Instance.PickItem(ItemDefine.ITEM_9));
    }

    private get Progress() {
        return C1DataMgr.Instance.Progress;
    }

    private OnBoardUnfolded() {
        if (this.Progress.Has(EC1ProgressDefine.IRON_BOARD_OPEN)) return;
        this.Progress.Add(EC1ProgressDefine.IRON_BOARD_OPEN);
        GameAudioMgr.Instance.PlaySound(AudioDefine.AUDIO_145);
    }

    private OnDetergentBoxOpened() {
        if (this.Progress.Has(EC1ProgressDefine.WM_LAUNDRY_BOX_OPEN)) return;
        GameAudioMgr.Instance.PlaySound(AudioDefine.AUDIO_107);
        this.Progress.Add(EC1ProgressDefine.WM_LAUNDRY_BOX_OPEN);
    }

    private OnDetergentPoured() {
        const items = ItemService.Instance;
        if (items.HasUse(ItemDefine.ITEM_3) || !items.UseSelected(ItemDefine.ITEM_3)) return;
        GameAudioMgr.Instance.PlaySound(AudioDefine.AUDIO_108);
    }

    private OnMachineStarted() {
        const { Progress } = this;
        if (!Progress.Has(EC1ProgressDefine.POWER_UP)) {
            TIP(TipDefine.TIP_2210);
            return;
        }
        const isFilled = ItemService.Instance.HasUse(ItemDefine.ITEM_5, ItemDefine.ITEM_3);
        if (!isFilled || Progress.Has(EC1ProgressDefine.WM_CLOTHES_CLEAN)) return;
        if (Progress.Has(EC1ProgressDefine.WM_DOOR_OPEN)) Progress.Deleted(EC1ProgressDefine.WM_DOOR_OPEN);
        GameAudioMgr.Instance.PlaySound(AudioDefine.AUDIO_109);
        Progress.Add(EC1ProgressDefine.WM_CLOTHES_CLEAN);
    }
}
