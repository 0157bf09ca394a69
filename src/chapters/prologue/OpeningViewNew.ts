import type { OpeningViewNewModel } from '#models';
import { Sounds } from '#names';
import { GameAudioMgr } from '../../audio/GameAudioMgr';
import { Platform } from '../../core/Platform';
import { ShakeNode, type Shaker } from '../../core/Shaker';
import { PasswordDefine } from '../../data/PasswordDefine';
import { RunScene } from '../../game/flow/Navigation';
import { EPasswordValitedState, PasswordUtility } from '../../game/systems/PasswordUtility';
import { AppDataMgr } from '../../state/AppDataMgr';
import { C1DataMgr } from '../../state/C1DataMgr';
import { EC1ProgressDefine } from '../../state/C1Progress';
import { ChapterType } from '../../state/ChapterType';
import { DefineView } from '../../view/DefineView';
import { PageKeys } from '../../view/PageKeys';
import { SceneKeys } from '../../view/SceneKeys';
import { ShadyTransition } from '../../view/ShadyTransition';
import { UIBaseCtrl } from '../../view/UIBaseCtrl';
import { UIKeys } from '../../view/UIKeys';
import { UIBlinkEyesEffect } from '../../widgets/movements/UIBlinkEyesEffect';
import { UILabel } from '../../widgets/texts/UILabel';

/** Seconds for which the screen is disturbed before it drops out, and for which it drops out. */
const NoiseTime = 3.5;
const FlickerTime = 0.3;

/** The fan club's poster on three panels. Its code lets the player in, but not where they thought. */
class OpeningViewNewCtrl extends UIBaseCtrl<OpeningViewNewModel> {
    private _shaker: Shaker | null = null;

    OnShow() {
        const { Animation, ClickLock, ShutdownNode, ShutdownEffect } = this.ViewModel;
        const { Act1BgWX, Act2BgWX, Act3BgWX } = this.ViewModel;
        this.OnClick('ConfirmBtn', this.OnConfirmBtnClick);
        this.OnNode(ShutdownEffect.Node, UIBlinkEyesEffect.EventType.Finished, this.GotoC1);
        ClickLock.Init([0, 0, 0, 0, 0]);
        for (const label of ClickLock.Node.GetComponentsInChildren(UILabel)) label.Text = '?';
        ShutdownNode.Active = false;
        for (const clouds of [Act1BgWX, Act2BgWX, Act3BgWX]) clouds.Active = Platform.IsWeChat;
        Animation.Play('intro');
        GameAudioMgr.Instance.PlaySound(Sounds.PosterLightsUp, false);
    }

    OnHide() {
        this.ShowDisplay(true);
        const { ErrorDialogs, NoiseEffect } = this.ViewModel;
        ErrorDialogs.Stop();
        ErrorDialogs.Node.Active = false;
        NoiseEffect.Node.Active = false;
        this._shaker?.Stop();
        this._shaker = null;
        GameAudioMgr.Instance.StopSound(Sounds.PosterLightsUp);
    }

    private OnConfirmBtnClick() {
        const { Result } = this.ViewModel.ClickLock;
        const answer = PasswordUtility.IsValidatePassword(PasswordDefine.OPENING_PASSWORD_ID, Result);
        if (answer === EPasswordValitedState.Success) this.BreakDown();
        else this.Refuse();
    }

    private Refuse() {
        GameAudioMgr.Instance.PlaySound(Sounds.PosterRefuses);
        this._shaker?.Stop();
        // Seen on a phone too. The whole picture would show its edge.
        this._shaker = ShakeNode(this.ViewModel.LockPanel).SetOffset(14);
        this._shaker.Start();
    }

    /** Windows pop up, the picture is disturbed and drops out, and the player's eyes close. */
    private BreakDown() {
        const { ErrorDialogs, NoiseEffect, ShutdownNode, ShutdownEffect } = this.ViewModel;
        GameAudioMgr.Instance.StopBgm();
        GameAudioMgr.Instance.PlaySound(Sounds.PosterAccepts);
        this.ShowDisplay(false);
        ErrorDialogs.Node.Active = true;
        ErrorDialogs.Play('errorsShow');
        NoiseEffect.Flicker = false;
        NoiseEffect.Node.Active = true;
        this.After(NoiseTime, () => {
            NoiseEffect.Flicker = true;
            this.After(FlickerTime, () => {
                NoiseEffect.Flicker = false;
                ShutdownNode.Active = true;
                ShutdownEffect.Play();
            });
        });
    }

    /** The buttons in the corner would stand unmoved in a world that falls apart. */
    private ShowDisplay(isShown: boolean) {
        const display = this.Context.UI.GetLayerNode('Highest')?.Find('CommonSystemView');
        if (display) display.Opacity = isShown ? 255 : 0;
    }

    private GotoC1() {
        C1DataMgr.Instance.Progress.Add(EC1ProgressDefine.Has_CLEAR_C0);
        AppDataMgr.Instance.CurrentChapter = ChapterType.Chapter1;
        ShadyTransition({
            onReady: () => RunScene(SceneKeys.Chapter1Scene, PageKeys.Bedroom, UIKeys.C1Bedchamber_W1),
        });
    }
}

export const OpeningViewNew = DefineView(UIKeys.OpeningViewNew, OpeningViewNewCtrl);
