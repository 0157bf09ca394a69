import type { C1Bedchamber_W1GiftViewModel } from '#models';
import { GiftType } from '../../../state/C1Progress';
import { C1, C1Ctrl, DefineView, UIKeys } from '../C1';
import { DrawGifts } from './Gifts';

/** The pile of gifts from near: each can be looked at alone, until it is broken. */
export class C1Bedchamber_W1GiftViewCtrl extends C1Ctrl<C1Bedchamber_W1GiftViewModel> {
    OnShow() {
        this.OnClick('Cosmetics', () => this.LookAt(GiftType.COSMETICS));
        this.OnClick('RabbitDoll', () => this.LookAt(GiftType.RABBIT_DOLL));
        this.OnClick('Perfume', () => this.LookAt(GiftType.PERFUME));
        this.OnClick('Flower', () => this.LookAt(GiftType.FLOWER));
        this.Draw(() => DrawGifts(this.ViewModel));
    }

    private LookAt(gift: GiftType) {
        C1.Progress.CurrentSelectGift = gift;
        C1.OpenNear('C1Bedchamber_W1GiftEquipmentView');
    }
}

export const C1Bedchamber_W1GiftView = DefineView(UIKeys.C1Bedchamber_W1GiftView, C1Bedchamber_W1GiftViewCtrl);
