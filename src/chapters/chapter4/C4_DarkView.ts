import type { C4_DarkViewModel } from '#models';
import { UIAnimation } from '../../widgets/movements/UIAnimation';
import { C4, C4Ctrl, DefineView, UIKeys } from './C4';

/** The dark over 绫花's room. */
export class C4_DarkViewCtrl extends C4Ctrl<C4_DarkViewModel> {
    private _isGoingOut = false;

    /** `goesOut`: the lamp fails now, and tries twice to come back. */
    OnShow(goesOut?: boolean) {
        const { Animation } = this.ViewModel;
        this.OnNode(Animation.Node, UIAnimation.EventFinished, this.OnDark);
        if (!goesOut) return;
        this._isGoingOut = true;
        this.Context.UI.BlockInput.Block();
        C4.Sound('PowerFails');
        Animation.Play('off');
    }

    OnHide() {
        this.ViewModel.Animation.Stop();
        this.EndFailure();
    }

    private OnDark() {
        this.EndFailure();
        C4.Raise('C4_POWER_OFF_ANIM_FINISHED');
    }

    private EndFailure() {
        if (!this._isGoingOut) return;
        this._isGoingOut = false;
        this.Context.UI.BlockInput.Unblock();
        C4.Hush('PowerFails');
    }
}

export const C4_DarkView = DefineView(UIKeys.C4_DarkView, C4_DarkViewCtrl);
