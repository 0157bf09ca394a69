import type { CreditsViewModel } from '#models';
import { Sounds } from '#names';
import { GameAudioMgr } from '../../../audio/GameAudioMgr';
import { DefineView } from '../../../view/DefineView';
import { QuietButtons } from '../../../view/QuietButtons';
import { ReturnToTitle } from '../../../view/ReturnToTitle';
import { UIBaseCtrl } from '../../../view/UIBaseCtrl';
import { UIKeys } from '../../../view/UIKeys';
import { UIMgr } from '../../../view/UIMgr';

/** Who and what made the game; whoever touches the screen sees the way out. */
export class CreditsViewCtrl extends UIBaseCtrl<CreditsViewModel> {
    private readonly _quiet = new QuietButtons(this.ViewModel.ReturnBtn.Node);
    private _isPassing = true;

    /** `isSung`: the song has begun during the call. */
    OnShow(isSung?: boolean) {
        this.OnClick('ReturnBtn', this.OnReturn);
        this.OnNode(this.ViewModel.Cat.Node, 'touch-start', this.WakeCat);
        this.OnNode(UIMgr.Instance.Root, 'touch-start', this._quiet.Wake, true);
        this.OnSignal(this.ViewModel.CreditsProgressBar.OnEnded, () => {
            this._isPassing = false;
        });
        this._isPassing = true;
        if (isSung !== true) GameAudioMgr.Instance.PlaySound(Sounds.CreditsSong);
    }

    OnUpdate(dt: number) {
        this._quiet.Update(dt, this._isPassing);
    }

    OnHide() {
        GameAudioMgr.Instance.StopSound(Sounds.CreditsSong);
        GameAudioMgr.Instance.PlayDefaultBGM();
    }

    private WakeCat() {
        GameAudioMgr.Instance.PlaySound(Sounds.CatMeows);
        this.ViewModel.Cat.Play('wake');
    }

    private OnReturn() {
        GameAudioMgr.Instance.StopSound(Sounds.CreditsSong);
        ReturnToTitle(this.Context);
    }
}

export const CreditsView = DefineView(UIKeys.CreditsView, CreditsViewCtrl);
