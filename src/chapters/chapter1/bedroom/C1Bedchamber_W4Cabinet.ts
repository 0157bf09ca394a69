import type { C1Bedchamber_W4CabinetModel } from '#models';
import { C1, C1Ctrl, DefineView, UIKeys } from '../C1';
import { DrawHeartBox } from './DrawHeartBox';
import { IsPhotoStoryDue } from './PickPhoto';

/** Her cabinet from near: a heart that is shut, and books. */
export class C1Bedchamber_W4CabinetCtrl extends C1Ctrl<C1Bedchamber_W4CabinetModel> {
    OnShow() {
        this.OnClick('CabinetBtn', this.OnHeart);
        this.OnClick('BookBtn', () => C1.OpenNear('C1Bedchamber_W4Book'));
        this.OnEvent('NEAR_VIEW_CLOSED', () => IsPhotoStoryDue() && this.Close());
        this.Draw(() => DrawHeartBox(this.ViewModel));
    }

    /** It is of no use before the player has left the room once. */
    private OnHeart() {
        if (!C1.Has('BEDCHAMBER_DOOR_ENABLE')) {
            C1.Tip('HeartBoxCanWait');
            return;
        }
        if (C1.Picked('ProposalPhoto', 'Magnet')) {
            this.GiveWay(this.ViewModel.CabinetBtn, 'WoodIsTouched');
            return;
        }
        C1.OpenNear('C1Bedchamber_W4HeartDecode');
        if (!C1.Has('CABINET_DECODE_COMPLETED')) C1.Tip('PatternMatchesApp');
    }
}

export const C1Bedchamber_W4Cabinet = DefineView(UIKeys.C1Bedchamber_W4Cabinet, C1Bedchamber_W4CabinetCtrl);
