import type { C2AnRoom_W2DrawerModel } from '#models';
import { UIAnimation } from '../../../widgets/movements/UIAnimation';
import { C2, C2Ctrl, DefineView, UIKeys } from '../C2';
import { TellLeaflet } from './Leaflet';

/** The bench from near: a locked drawer, and in it the leaflet that tells the medicines apart. */
export class C2AnRoom_W2DrawerCtrl extends C2Ctrl<C2AnRoom_W2DrawerModel> {
    /** The drawer comes out when the key has turned. */
    private _isTurning = false;

    OnShow() {
        const { DrawerLockAnimation, CloseDialogBtn } = this.ViewModel;
        this.OnClick('KeyBtn', this.OnKeyhole);
        this.OnClick('DrugBtn', () => this.ShowLeaflet(true));
        this.OnClick('CloseDialogBtn', this.OnRead);
        this.OnClick('DrawerDoorBtn', () =>
            C2.Tip(C2.Told('PictureLeaflet') ? 'LeafletIsRead' : 'LeafletIsLockedAway'),
        );
        this.OnNode(DrawerLockAnimation.Node, UIAnimation.EventFinished, () => {
            this.Turn(false);
            this.ViewModel.Tray.Play('open');
        });
        this._isTurning = false;
        CloseDialogBtn.Node.Active = false;
        this.Draw(this.Refresh);
    }

    OnHide() {
        this.ViewModel.DrawerLockAnimation.Stop();
    }

    private Refresh() {
        const { DrawerSwitch, KeyNode, KeyBtn } = this.ViewModel;
        DrawerSwitch.State = C2.Has('ANW2_DRAWER_UNLOCK') && !this._isTurning;
        KeyNode.Active = C2.Used('MedicineDrawerKey');
        KeyBtn.Node.Active = !C2.Used('MedicineDrawerKey');
    }

    private OnKeyhole() {
        if (!C2.UseSelected('MedicineDrawerKey')) {
            C2.Tip('KeyholeWaits');
            return;
        }
        this.Turn(true);
        C2.Sound('BenchDrawerOpens');
        this.ViewModel.DrawerLockAnimation.Play('turn');
        C2.Add('ANW2_DRAWER_UNLOCK');
    }

    private Turn(isTurning: boolean) {
        this._isTurning = isTurning;
        this.Refresh();
    }

    private ShowLeaflet(isShown: boolean) {
        this.ViewModel.CloseDialogBtn.Node.Active = isShown;
    }

    private OnRead() {
        this.ShowLeaflet(false);
        TellLeaflet();
    }
}

export const C2AnRoom_W2Drawer = DefineView(UIKeys.C2AnRoom_W2Drawer, C2AnRoom_W2DrawerCtrl);
