import type { C2AnRoom_W1GlobeModel } from '#models';
import { C2, C2Ctrl, DefineView, UIKeys } from '../C2';

/** The globe from near: half a glass triangle, and the glue that did not hold it. */
export class C2AnRoom_W1GlobeCtrl extends C2Ctrl<C2AnRoom_W1GlobeModel> {
    OnShow() {
        this.OnClick('FragmentBtn', () => C2.Pick('LampshadeShard'));
        this.OnClick('GlueBtn', () => C2.ShowPicture('Glue', { needFrame: true }));
        this.Draw(this.Refresh);
    }

    private Refresh() {
        this.ViewModel.FragmentBtn.Node.Active = !C2.Picked('LampshadeShard');
    }
}

export const C2AnRoom_W1Globe = DefineView(UIKeys.C2AnRoom_W1Globe, C2AnRoom_W1GlobeCtrl);
