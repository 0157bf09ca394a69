import type { CommonSystemViewModel } from '#models';
import { AudioDefine } from '#numbers';
import { GameAudioMgr } from '../audio/GameAudioMgr';
import { EventDefine } from '../core/events/EventDefine';
import { EventSingle } from '../core/events/EventSingle';
import { Platform } from '../core/Platform';
import { StringDefine } from '../data/StringDefine';
import { Chapters } from '../game/flow/Chapters';
import { AnySDK } from '../platform/AnySDK';
import { AlertMgr, type AlertOptions, UIAlertAni } from '../view/AlertMgr';
import { DefineView } from '../view/DefineView';
import { QuietButtons } from '../view/QuietButtons';
import { SceneKeys } from '../view/SceneKeys';
import { ShadyTransition } from '../view/ShadyTransition';
import { TransitionDataMgr } from '../view/TransitionDataMgr';
import { UIBaseCtrl } from '../view/UIBaseCtrl';
import { UIKeys } from '../view/UIKeys';
import { UIMgr } from '../view/UIMgr';
import { UILayout } from '../widgets/lists/UILayout';

/** Where nothing is to be solved. */
const withoutHints: ReadonlySet<string> = new Set([
    SceneKeys.UpdateScene,
    SceneKeys.LoginScene,
    SceneKeys.ChapterTransitionScene,
    SceneKeys.EndingScene,
]);

/** The buttons in the corner that lead out of the game, to the settings and to a hint. */
export class CommonSystemViewCtrl extends UIBaseCtrl<CommonSystemViewModel> {
    private _asksToLeave = false;
    private readonly _quiet = new QuietButtons(this.ViewModel.RightGroupWidget.Node);

    OnShow() {
        this.OnClick('HomeBtn', this.OnHome);
        this.OnClick('SettingBtn', this.OnSetting);
        this.OnClick('TipBtn', () => this.Context.UI.OpenAsync(UIKeys.CommonHintView));
        this.Listen(EventDefine.BACKSPACE_KEY_UP, this.OnBackKey);
        this.OnNode(UIMgr.Instance.Root, 'touch-start', this._quiet.Wake, true);
        this.MakeRoom();
    }

    OnUpdate(dt: number) {
        this.ViewModel.TipBtn.Node.Active = this.HasPuzzles;
        this._quiet.Update(dt, UIMgr.Instance.IsFilmShown);
    }

    private get HasPuzzles() {
        const scene = this.Context.Scene.FocusScene;
        return scene !== undefined && !withoutHints.has(scene) && !Chapters.Instance.Current?.isSolved?.();
    }

    /** Two platforms have buttons of their own in that corner. */
    private MakeRoom() {
        const { RightGroupWidget: group } = this.ViewModel;
        if (Platform.IsBytedance) {
            group.Align({ top: 30, right: 300 });
            const layout = group.Node.GetComponent(UILayout);
            if (layout) layout.Spacing = 5;
        } else if (Platform.IsWeChat) group.Align({ top: 20, right: 240 });
    }

    private OnSetting() {
        this.Context.UI.OpenAsync(Platform.IsSteam ? UIKeys.CommonSettingSteamView : UIKeys.CommonSettingView);
    }

    private OnBackKey() {
        if (AnySDK.Instance.Enable && AnySDK.Instance.HasInit) this.OnHome();
    }

    private get IsBeforeGame() {
        const scene = this.Context.Scene.FocusScene;
        return scene === SceneKeys.UpdateScene || scene === SceneKeys.LoginScene;
    }

    private OnHome() {
        // The player is on the way already.
        if (TransitionDataMgr.Instance.InShady) return;
        const sdk = AnySDK.Instance;
        if (this.IsBeforeGame && sdk.Enable && sdk.HasInit && sdk.SDKChannel.HasProvideExitUI()) {
            sdk.SDKChannel.ExitGame();
        } else if (!this._asksToLeave) {
            this._asksToLeave = true;
            AlertMgr.Instance.Open(this.AskToLeave, this);
        }
    }

    private AskToLeave(alert: AlertOptions) {
        alert.Content = StringDefine.STRING_6.ToLocalString();
        alert.ShowOption = { Ani: UIAlertAni.Centre_Zoom_Entry };
        alert.HideOption = {
            Ani: UIAlertAni.Centre_Zoom_Exist,
            Callback: () => {
                this._asksToLeave = false;
            },
        };
        alert.LeftOption = { EvName: StringDefine.STRING_4.ToLocalString(), Callback: () => this.Leave(alert) };
        alert.RightOption = {
            EvName: StringDefine.STRING_5.ToLocalString(),
            Callback: () => AlertMgr.Instance.Close(alert),
        };
    }

    /** The saved position stays as it is: the player goes on from there. */
    private Leave(alert: AlertOptions) {
        if (this.IsBeforeGame) {
            AlertMgr.Instance.Close(alert);
            if (AnySDK.Instance.Enable) AnySDK.Instance.SDKChannel.ExitGame();
            return;
        }
        EventSingle.Instance.Dispatch(EventDefine.ARCHIVE_SAVE);
        ShadyTransition({
            onReady: () => {
                AlertMgr.Instance.Close(alert);
                GameAudioMgr.Instance.SetDefaultBGM(AudioDefine.AUDIO_4);
                return this.Context.Scene.RunSceneAsync(SceneKeys.LoginScene);
            },
        });
    }
}

export const CommonSystemView = DefineView(UIKeys.CommonSystemView, CommonSystemViewCtrl);
