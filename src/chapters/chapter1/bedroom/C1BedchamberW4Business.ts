import { AppDataMgr } from '../../../state/AppDataMgr';
import { C1, ChapterBusiness } from '../C1';

/** The rules of the bedroom's fourth wall: tablet, drawers, and what lies in its boxes. */
export class C1BedchamberW4Business extends ChapterBusiness {
    override OnEnable() {
        this.OnEvent('C1_W4_PAD_VALIDATE_PASSWORD', this.OnPassword);
        this.OnEvent('C1_POWER_UP', this.OnPower);
        this.OnEvent('C1_W4_DARWER_OPEN_LEFT', () => this.OpenDrawer('ITEM_9', 'DARWER_LEFT_OPENED'));
        this.OnEvent('C1_W4_DARWER_OPEN_RIGHT', () => this.OpenDrawer('ITEM_19', 'DARWER_RIGHT_OPENED'));
        this.OnEvent('C1_W4_DARWER_CLOSE_LEFT', () => C1.Forget('DARWER_LEFT_OPENED'));
        this.OnEvent('C1_W4_DARWER_CLOSE_RIGHT', () => C1.Forget('DARWER_RIGHT_OPENED'));
        this.OnEvent('C1_W4_DARWER_PICKUP_BRASS_KNUCKLE', () => C1.Pick('ITEM_1'));
        this.OnEvent('C1_W4_DARWER_PICKUP_IRON_LINE', () => C1.Pick('ITEM_11'));
        this.OnEvent('C1_W4_DOLL_PHOTO_PICKUP', () => this.PickPhoto('ITEM_17'));
        this.OnEvent('C1_W4_CARBINET_PHOTO_PICKUP', () => this.PickPhoto('ITEM_18'));
        this.OnEvent('C1_W4_CARBINET_MAGNET_PICKUP', () => C1.Pick('ITEM_20'));
        this.OnEvent('C1_W4_POSTER_PUT_MAGNET', () => C1.UseSelected('ITEM_20'));
    }

    private OnPassword(password: string) {
        if (C1.Fits('PAD_VAILDATE_PASSWORD_ID', password)) {
            C1.Sound('AUDIO_120');
            C1.Add('PAD_VILIDATE_PASSWORD');
        } else {
            C1.Sound('AUDIO_121');
            C1.Raise('C1_W4_PAD_VALIDATE_PASSWORD_FAILED');
        }
    }

    private OnPower() {
        if (!C1.Has('PAD_VILIDATE_PASSWORD') || C1.Has('POWER_UP')) return;
        C1.Sound('AUDIO_123');
        C1.Add('POWER_UP');
    }

    /** The key is needed once, and stays in the lock. */
    private OpenDrawer(key: 'ITEM_9' | 'ITEM_19', drawer: 'DARWER_LEFT_OPENED' | 'DARWER_RIGHT_OPENED') {
        if (C1.Used(key)) {
            C1.Add(drawer);
        } else if (C1.UseSelected(key)) {
            C1.Sound('AUDIO_114');
            C1.Add(drawer);
        } else {
            C1.Tip('TIP_1021');
            C1.Sound('AUDIO_115');
        }
    }

    /** With the second one the story goes on at once, and nobody leaves before it. */
    private PickPhoto(photo: 'ITEM_17' | 'ITEM_18') {
        C1.Pick(photo);
        if (C1.Picked('ITEM_17', 'ITEM_18')) AppDataMgr.Instance.NeedFreezeMap = true;
    }
}
