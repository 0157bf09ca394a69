import { C1, ChapterBusiness } from '../C1';

/** The rules of the bedroom's fourth wall: tablet, drawers, and what lies in its boxes. */
export class C1BedchamberW4Business extends ChapterBusiness {
    override OnEnable() {
        this.OnEvent('C1_W4_PAD_VALIDATE_PASSWORD', this.OnPassword);
        this.OnEvent('C1_POWER_UP', this.OnPower);
        this.OnEvent('C1_W4_DARWER_OPEN_LEFT', () => this.OpenDrawer('LeftDrawerKey', 'DARWER_LEFT_OPENED'));
        this.OnEvent('C1_W4_DARWER_OPEN_RIGHT', () => this.OpenDrawer('RightDrawerKey', 'DARWER_RIGHT_OPENED'));
        this.OnEvent('C1_W4_DARWER_CLOSE_LEFT', () => C1.Forget('DARWER_LEFT_OPENED'));
        this.OnEvent('C1_W4_DARWER_CLOSE_RIGHT', () => C1.Forget('DARWER_RIGHT_OPENED'));
        this.OnEvent('C1_W4_DARWER_PICKUP_BRASS_KNUCKLE', () => C1.Pick('BrassKnuckles'));
        this.OnEvent('C1_W4_DARWER_PICKUP_IRON_LINE', () => C1.Pick('PowerCord'));
        this.OnEvent('C1_W4_DOLL_PHOTO_PICKUP', () => this.PickPhoto('WeddingPhoto'));
        this.OnEvent('C1_W4_CARBINET_PHOTO_PICKUP', () => this.PickPhoto('ProposalPhoto'));
        this.OnEvent('C1_W4_CARBINET_MAGNET_PICKUP', () => C1.Pick('Magnet'));
        this.OnEvent('C1_W4_POSTER_PUT_MAGNET', () => C1.UseSelected('Magnet'));
    }

    private OnPassword(password: string) {
        if (C1.Fits('PAD_VAILDATE_PASSWORD_ID', password)) {
            C1.Sound('TabletAccepts');
            C1.Add('PAD_VILIDATE_PASSWORD');
        } else {
            C1.Sound('CodeIsWrong');
            C1.Raise('C1_W4_PAD_VALIDATE_PASSWORD_FAILED');
        }
    }

    private OnPower() {
        if (!C1.Has('PAD_VILIDATE_PASSWORD') || C1.Has('POWER_UP')) return;
        C1.Sound('PowerComesOn');
        C1.Add('POWER_UP');
    }

    /** The key is needed once, and stays in the lock. */
    private OpenDrawer(key: 'LeftDrawerKey' | 'RightDrawerKey', drawer: 'DARWER_LEFT_OPENED' | 'DARWER_RIGHT_OPENED') {
        if (C1.Used(key)) {
            C1.Add(drawer);
        } else if (C1.UseSelected(key)) {
            C1.Sound('DrawerUnlocks');
            C1.Add(drawer);
        } else {
            C1.Tip('CabinetIsLocked');
            C1.Sound('DrawerIsLocked');
        }
    }

    /** With the second one the story goes on at once, and nobody leaves before it. */
    private PickPhoto(photo: 'WeddingPhoto' | 'ProposalPhoto') {
        C1.Pick(photo);
        if (C1.Picked('WeddingPhoto', 'ProposalPhoto')) C1.HoldMap('Photos');
    }
}
