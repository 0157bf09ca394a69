import type { CommonSystemViewModel } from '#models';
import { EventDefine } from '../core/EventDefine';
import { FrameworkEventDefine } from '../core/FrameworkEventDefine';
import { FrameworkEventSingle } from '../core/FrameworkEventSingle';
import { Platform } from '../core/Platform';
import { AnySDK } from '../platform/AnySDK';
import { DefineView } from '../view/DefineView';
import { SceneKeys } from '../view/SceneKeys';
import { UIBaseCtrl } from '../view/UIBaseCtrl';
import { UIKeys } from '../view/UIKeys';
import { UILayout } from '../widgets/UILayout';
import { IsBeforeGame, Leaving } from './Leaving';

/** Where nothing is to be solved. */
const withoutHints: ReadonlySet<string> = new Set([
    SceneKeys.UpdateScene,
    SceneKeys.LoginScene,
    SceneKeys.ChapterTransitionScene,
    SceneKeys.EndingScene,
]);

/** The buttons in the corner that lead out of the game, to the settings and to a hint. */
export class CommonSystemViewCtrl extends UIBaseCtrl<CommonSystemViewModel> {
    OnShow() {
        this.OnClick('HomeBtn', this.OnHome);
        this.OnClick('SettingBtn', this.OnSetting);
        this.OnClick('TipBtn', () => this.Context.UI.OpenAsync(UIKeys.CommonHintView));
        this.Listen(EventDefine.BACKSPACE_KEY_UP, this.OnBackKey);
        FrameworkEventSingle.Instance.On(FrameworkEventDefine.SCENE_SWITCH, this, this.ShowTipBtn);
        this.ShowTipBtn(this.Context.Scene.FocusScene);
        this.MakeRoom();
    }

    OnHide() {
        FrameworkEventSingle.Instance.Off(FrameworkEventDefine.SCENE_SWITCH, this, this.ShowTipBtn);
    }

    private ShowTipBtn(scene?: string) {
        this.ViewModel.TipBtn.Node.Active = scene !== undefined && !withoutHints.has(scene);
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
        const sdk = AnySDK.Instance;
        const isReady = sdk.Enable && sdk.HasInit;
        if (IsBeforeGame(this.Context) && isReady && sdk.SDKChannel.HasProvideExitUI()) sdk.SDKChannel.ExitGame();
        else Leaving.Instance.Ask(this.Context, () => sdk.Enable && sdk.SDKChannel.ExitGame());
    }
}

export const CommonSystemView = DefineView(UIKeys.CommonSystemView, CommonSystemViewCtrl);
