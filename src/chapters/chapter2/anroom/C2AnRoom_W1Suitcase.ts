import type { C2AnRoom_W1SuitcaseModel } from '#models';
import { SkipForAd } from '../../SkipForAd';
import { C2, C2Ctrl, DefineView, UIKeys } from '../C2';
import { SeeksWeight } from './Weight';

/** The suitcase from near. Everything has its place, or it will not close. */
export class C2AnRoom_W1SuitcaseCtrl extends C2Ctrl<C2AnRoom_W1SuitcaseModel> {
    OnShow() {
        const skip = () => C2.Add('HAS_PUT_SUITCASE');
        this.OnClick('SkipBtn', () => SkipForAd(this.Context.UI, skip, () => this.Pack()));
        this.ViewModel.Suitcase.SetSucceedCallback(this.Pack, this);
        this.Draw(this.Refresh);
        // Killed before it had closed.
        if (C2.Has('HAS_PUT_SUITCASE')) this.Close();
        else if (SeeksWeight()) C2.Tip('SuitcaseWouldWeigh');
    }

    /** Whoever leaves at once has it all the same. */
    OnHide() {
        this.ViewModel.Suitcase.CancelSucceedCallback();
        if (C2.Has('HAS_PUT_SUITCASE')) C2.Pick('Suitcase');
    }

    private Refresh() {
        this.ViewModel.SkipBtn.Node.Active = !C2.Has('HAS_PUT_SUITCASE');
    }

    private Pack() {
        C2.Add('HAS_PUT_SUITCASE');
        this.CheckSoon(this.Close);
    }
}

export const C2AnRoom_W1Suitcase = DefineView(UIKeys.C2AnRoom_W1Suitcase, C2AnRoom_W1SuitcaseCtrl);
