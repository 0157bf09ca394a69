import type { C5Office_W2TelescopePopupModel } from '#models';
import { LockTime } from '../../ChapterCtrl';
import { C5, C5Ctrl, DefineView, UIKeys } from '../C5';

/** The telescope's stand from near. It nods until its screw is back. */
export class C5Office_W2TelescopePopupCtrl extends C5Ctrl<C5Office_W2TelescopePopupModel> {
    OnShow() {
        this.OnClick('TelescopeBtn', this.OnHole);
        this.OnClick('CloseBtn', this.Close);
        this.Draw(this.Refresh);
    }

    private Refresh() {
        this.ViewModel.TelescopeSwitch.State = C5.Used('Screw');
    }

    private OnHole() {
        if (C5.Used('Screw')) return;
        if (C5.UseSelected('Screw')) this.After(LockTime, this.Close);
        else C5.Tip('TelescopeNeedsScrew');
    }
}

export const C5Office_W2TelescopePopup = DefineView(UIKeys.C5Office_W2TelescopePopup, C5Office_W2TelescopePopupCtrl);
