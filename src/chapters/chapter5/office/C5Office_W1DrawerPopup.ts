import type { C5Office_W1DrawerPopupModel } from '#models';
import { C5, C5Ctrl, DefineView, UIKeys } from '../C5';

/** The desk's drawer from near: four digits on the legs of a triangle. */
export class C5Office_W1DrawerPopupCtrl extends C5Ctrl<C5Office_W1DrawerPopupModel> {
    OnShow() {
        const { ClickLock, Letter, LetterSheet } = this.ViewModel;
        ClickLock.Interactive = true;
        // Whoever goes to look for the next digit finds the others as they were; no save keeps them.
        this.OnLock(ClickLock, ClickLock.IndexArray, () => this.CheckSoon(this.TryOpen));
        LetterSheet.Active = false;
        this.OnNode(Letter.Node, 'touch-start', () => {
            LetterSheet.Active = !LetterSheet.Active;
        });
        this.OnClick('GearBtn', () => C5.Pick('Gear'));
        this.OnClick('CloseBtn', this.Close);
        this.Draw(this.Refresh);
    }

    private Refresh() {
        const { BoxSwitch, GearBtn } = this.ViewModel;
        BoxSwitch.State = C5.Has('HAS_UNLOCK_OFFICE_W1_DRAWER');
        GearBtn.Node.Active = !C5.Picked('Gear');
    }

    private TryOpen() {
        const { ClickLock } = this.ViewModel;
        if (C5.Has('HAS_UNLOCK_OFFICE_W1_DRAWER')) return;
        if (!C5.Fits('C5_OFFICE_W1_DRAWER_ID', ClickLock.Result)) {
            this.StaysShut(ClickLock);
            return;
        }
        ClickLock.Interactive = false;
        C5.Sound('DeskDrawerOpens');
        C5.Add('HAS_UNLOCK_OFFICE_W1_DRAWER');
    }
}

export const C5Office_W1DrawerPopup = DefineView(UIKeys.C5Office_W1DrawerPopup, C5Office_W1DrawerPopupCtrl);
