import type { CreditsViewModel } from '#models';
import { Sounds } from '#names';
import { GameAudioMgr } from '../../../audio/GameAudioMgr';
import { EventDefine } from '../../../core/events/EventDefine';
import { EventSingle } from '../../../core/events/EventSingle';
import { DefineView } from '../../../view/DefineView';
import { QuietButtons } from '../../../view/QuietButtons';
import { SceneKeys } from '../../../view/SceneKeys';
import { ShadyTransition } from '../../../view/ShadyTransition';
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

    /** The saved position stays here, so the credits can be seen again. */
    private OnReturn() {
        GameAudioMgr.Instance.StopSound(Sounds.CreditsSong);
        EventSingle.Instance.Dispatch(EventDefine.ARCHIVE_SAVE);
        ShadyTransition({ onReady: () => this.Context.Scene.RunSceneAsync(SceneKeys.LoginScene) });
    }
}

export const CreditsView = DefineView(UIKeys.CreditsView, CreditsViewCtrl);
