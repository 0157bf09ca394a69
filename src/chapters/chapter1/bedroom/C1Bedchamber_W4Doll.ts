import type { C1Bedchamber_W4DollModel } from '#models';
import type { Tips } from '#names';
import { C1, C1Ctrl, DefineView, UIKeys } from '../C1';
import { DrawDoll } from './DrawDoll';
import { IsPhotoStoryDue } from './PickPhoto';

/** The doll, which is only a doll until the player looks for photos. */
export class C1Bedchamber_W4DollCtrl extends C1Ctrl<C1Bedchamber_W4DollModel> {
    OnShow() {
        this.OnClick('DollBtn', () => this.OnDoll('DollIsFamous'));
        this.OnClick('Glasses', () => this.OnDoll('DollWearsGlasses'));
        this.OnClick('Book', () => this.OnDoll('DollReadsShapes'));
        this.OnEvent('NEAR_VIEW_CLOSED', () => IsPhotoStoryDue() && this.Close());
        this.Draw(() => DrawDoll(this.ViewModel));
    }

    private OnDoll(thought: keyof typeof Tips) {
        if (!C1.Told('WatchfulDoll')) C1.Tip(thought);
        else if (C1.Picked('WeddingPhoto')) this.GiveWay(this.ViewModel.DollBtn, 'ClothIsTouched');
        else C1.OpenNear('C1Bedchamber_W4DollDecode');
    }
}

export const C1Bedchamber_W4Doll = DefineView(UIKeys.C1Bedchamber_W4Doll, C1Bedchamber_W4DollCtrl);
