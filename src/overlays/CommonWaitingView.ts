import type { CommonWaitingViewModel } from '#models';
import type { TouchEvent } from '../engine/TouchEvent';
import { DefineView } from '../view/DefineView';
import { TransitionDataMgr } from '../view/TransitionDataMgr';
import { UIBaseCtrl } from '../view/UIBaseCtrl';
import { UIKeys } from '../view/UIKeys';
import { UIMgr } from '../view/UIMgr';

/** Seconds after which a player wonders whether the game has heard them. A fade is dark for as long by itself. */
const Patience = 0.5;
const FadeTime = 1;
/** A screen that is there sooner needs no sign, and a touch that is older has not asked for it. */
const Instant = 0.1;

/**
 * Whoever waits for a screen, or in the dark, sees that something is on its way: at once where their finger was, also
 * when they tap again, and a little later in the middle.
 */
export class CommonWaitingViewCtrl extends UIBaseCtrl<CommonWaitingViewModel> {
    private _waited = 0;
    private _sinceTouch = Number.POSITIVE_INFINITY;

    OnShow() {
        const { Root, BlockInput } = UIMgr.Instance;
        for (const node of [Root, BlockInput.Node]) this.OnNode(node, 'touch-end', this.OnTouched, true);
    }

    private OnTouched({ Place: finger }: TouchEvent) {
        const { Node: felt } = this.ViewModel.Felt;
        const { x, y } = felt.InParent(finger);
        felt.MoveTo(x, y);
        this._sinceTouch = 0;
    }

    OnUpdate(dt: number) {
        const isLoading = UIMgr.Instance.IsLoading;
        const isDark = TransitionDataMgr.Instance.InShady;
        this._waited = isLoading || isDark ? this._waited + dt : 0;
        this._sinceTouch += dt;
        this.ViewModel.Felt.Node.Active =
            isLoading && this._waited > Instant && this._sinceTouch <= this._waited + Instant;
        // The other screen for those who wait has a sign of its own.
        const isTold = UIMgr.Instance.IsShown(UIKeys.CommonLoadingView);
        this.ViewModel.Sign.Active = !isTold && this._waited > Patience + (isDark ? FadeTime : 0);
    }
}

export const CommonWaitingView = DefineView(UIKeys.CommonWaitingView, CommonWaitingViewCtrl);
