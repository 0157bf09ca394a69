import type { CreditsViewModel } from '#models';
import { Sounds } from '#names';
import { GameAudioMgr } from '../../../audio/GameAudioMgr';
import { EventDefine } from '../../../core/EventDefine';
import { EventSingle } from '../../../core/EventSingle';
import { DefineView } from '../../../view/DefineView';
import { SceneKeys } from '../../../view/SceneKeys';
import { ShadyTransition } from '../../../view/ShadyTransition';
import { UIBaseCtrl } from '../../../view/UIBaseCtrl';
import { UIKeys } from '../../../view/UIKeys';

/** Who and what made the game; one may leave at any moment. */
export class CreditsViewCtrl extends UIBaseCtrl<CreditsViewModel> {
    /** `isSung`: the song has begun during the call. */
    OnShow(isSung?: boolean) {
        this.OnClick('ReturnBtn', this.OnReturn);
        if (isSung !== true) GameAudioMgr.Instance.PlaySound(Sounds.CreditsSong);
    }

    OnHide() {
        GameAudioMgr.Instance.StopSound(Sounds.CreditsSong);
        GameAudioMgr.Instance.PlayDefaultBGM();
    }

    /** The saved position stays here, so the credits can be seen again. */
    private OnReturn() {
        GameAudioMgr.Instance.StopSound(Sounds.CreditsSong);
        EventSingle.Instance.Dispatch(EventDefine.ARCHIVE_SAVE);
        ShadyTransition({ onReady: () => this.Context.Scene.RunSceneAsync(SceneKeys.LoginScene) });
    }
}

export const CreditsView = DefineView(UIKeys.CreditsView, CreditsViewCtrl);
