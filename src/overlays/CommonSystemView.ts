import type { CommonSystemViewModel } from '#models';
import { EventDefine } from '../core/events/EventDefine';
import { Platform } from '../core/Platform';
import { Chapters } from '../game/flow/Chapters';
import { AnySDK } from '../platform/AnySDK';
import { DefineView } from '../view/DefineView';
import { IsBeforeGame, LeaveMgr } from '../view/LeaveMgr';
import { QuietButtons } from '../view/QuietButtons';
import { SceneKeys } from '../view/SceneKeys';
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

    private OnHome() {
        // The player is on the way already.
        if (TransitionDataMgr.Instance.InShady) return;
        const sdk = AnySDK.Instance;
        if (IsBeforeGame(this.Context) && sdk.Enable && sdk.HasInit && sdk.SDKChannel.HasProvideExitUI()) {
            sdk.SDKChannel.ExitGame();
        } else LeaveMgr.Instance.Ask(this.Context);
    }
}

export const CommonSystemView = DefineView(UIKeys.CommonSystemView, CommonSystemViewCtrl);
