import type { CommonWaitingViewModel } from '#models';
import { DefineView } from '../view/DefineView';
import { TransitionDataMgr } from '../view/TransitionDataMgr';
import { UIBaseCtrl } from '../view/UIBaseCtrl';
import { UIKeys } from '../view/UIKeys';
import { UIMgr } from '../view/UIMgr';

/** Seconds after which a player wonders whether the game has heard them. A fade is dark for as long by itself. */
const Patience = 0.5;
const FadeTime = 1;

/** Whoever waits for a screen, or in the dark, sees that something is on its way. */
export class CommonWaitingViewCtrl extends UIBaseCtrl<CommonWaitingViewModel> {
    private _waited = 0;

    OnUpdate(dt: number) {
        const isLoading = UIMgr.Instance.IsLoading;
        this._waited = isLoading || TransitionDataMgr.Instance.InShady ? this._waited + dt : 0;
        this.ViewModel.Sign.Active = this._waited > Patience + (isLoading ? 0 : FadeTime);
    }
}

export const CommonWaitingView = DefineView(UIKeys.CommonWaitingView, CommonWaitingViewCtrl);
