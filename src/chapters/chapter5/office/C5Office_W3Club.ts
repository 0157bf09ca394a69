import type { C5Office_W3ClubModel } from '#models';
import { C5, C5Ctrl, DefineView, UIKeys } from '../C5';

/** The cue rack from near, and a drawer that has lost its handle. */
export class C5Office_W3ClubCtrl extends C5Ctrl<C5Office_W3ClubModel> {
    OnShow() {
        this.OnClick('ClubBtn', () => C5.Tip('CuesHavePatterns'));
        this.OnClick('DrawerBtn', this.OnDrawer);
        this.OnClick('ChalkNoteBtn', () => C5.Tip('ChalkComesFirst'));
        this.OnClick('ChalkBtn', () => C5.Pick('CueChalk'));
        this.Draw(this.Refresh);
    }

    private Refresh() {
        const { DrawerHandleNode, ChalkBtn } = this.ViewModel;
        DrawerHandleNode.Active = C5.Used('DrawerHandle');
        ChalkBtn.Node.Active = !C5.Picked('CueChalk');
    }

    /** First the handle is put on, then one can pull. */
    private OnDrawer() {
        if (C5.Used('DrawerHandle')) {
            C5.Sound('CueDrawerOpens');
            this.ViewModel.DrawerSwitch.State = true;
        } else if (!C5.UseSelected('DrawerHandle')) {
            C5.Sound('DrawerHasNoHandle');
            C5.Tip('DrawerNeedsHandle');
        }
    }
}

export const C5Office_W3Club = DefineView(UIKeys.C5Office_W3Club, C5Office_W3ClubCtrl);
