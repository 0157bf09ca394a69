import { C1, ChapterBusiness } from '../C1';

/** The rules of the bedroom's second wall: balcony, ironing board and washing machine. */
export class C1BedchamberW2Business extends ChapterBusiness {
    override OnEnable() {
        this.OnEvent('C1_W2_OPEN_DOOR', () => C1.Add('BALCONY_DOOR_OPEN'));
        this.OnEvent('C1_W2_PUT_IRONBOARD', this.OnBoardUnfolded);
        this.OnEvent('C1_W2_WM_OPEN_LAUNDRYBOX', this.OnDetergentBoxOpened);
        this.OnEvent('C1_W2_WM_OVERTURN_LAUNDRY', this.OnDetergentPoured);
        this.OnEvent('C1_W2_WM_OPEN_DOOR', () => C1.Add('WM_DOOR_OPEN'));
        this.OnEvent('C1_W2_WM_CLOSE_DOOR', () => C1.Forget('WM_DOOR_OPEN'));
        this.OnEvent('C1_W2_WM_WASHING', this.OnMachineStarted);
        this.OnEvent('C1_W2_WM_PICKUP_KEY', () => C1.Pick('ITEM_9'));
    }

    private OnBoardUnfolded() {
        if (C1.Has('IRON_BOARD_OPEN')) return;
        C1.Add('IRON_BOARD_OPEN');
        C1.Sound('AUDIO_145');
    }

    private OnDetergentBoxOpened() {
        if (C1.Has('WM_LAUNDRY_BOX_OPEN')) return;
        C1.Sound('AUDIO_107');
        C1.Add('WM_LAUNDRY_BOX_OPEN');
    }

    private OnDetergentPoured() {
        if (!C1.Used('ITEM_3') && C1.UseSelected('ITEM_3')) C1.Sound('AUDIO_108');
    }

    private OnMachineStarted() {
        if (!C1.Has('POWER_UP')) {
            C1.Tip('TIP_2210');
            return;
        }
        if (!C1.Used('ITEM_5', 'ITEM_3') || C1.Has('WM_CLOTHES_CLEAN')) return;
        C1.Forget('WM_DOOR_OPEN');
        C1.Sound('AUDIO_109');
        C1.Add('WM_CLOTHES_CLEAN');
    }
}
