import type { LoginViewModel } from '#models';
import { EventDefine } from '../../core/events/EventDefine';
import { EventSingle } from '../../core/events/EventSingle';
import { Platform } from '../../core/Platform';
import { AppUtils } from '../../core/utils/AppUtils';
import { DateUtil } from '../../data/DateUtil';
import { EPolicyType } from '../../data/EPolicyType';
import { StringDefine } from '../../data/StringDefine';
import { ArchiveDataMgr, EArchiveState } from '../../data/save/ArchiveDataMgr';
import { ArchReset } from '../../data/save/ArchiveUtils';
import { stage } from '../../engine/Engine';
import { Tween } from '../../engine/Tween';
import { AnySDK } from '../../platform/AnySDK';
import { AdDataMgr } from '../../state/AdDataMgr';
import { AppDataMgr } from '../../state/AppDataMgr';
import { ChapterType } from '../../state/ChapterType';
import { Ask } from '../../view/Ask';
import { DefineView } from '../../view/DefineView';
import { PageKeys } from '../../view/PageKeys';
import { SceneKeys } from '../../view/SceneKeys';
import { ShadyTransition } from '../../view/ShadyTransition';
import { UIBaseCtrl } from '../../view/UIBaseCtrl';
import { UIKeys } from '../../view/UIKeys';
import { StickerBook } from '../phone/StickerBook';
import { RunScene } from './Navigation';

/** How much of the buttons is seen while a touch would do nothing yet. */
const AsleepOpacity = 90;

/** The title: signs the player in, and leads into a new game or back into the saved one. */
class LoginViewCtrl extends UIBaseCtrl<LoginViewModel> {
    /** Each showing compares the save with its copy in the cloud, once. */
    private _waitForCheck = false;
    /** Somebody covers the screen and takes all touches. */
    private _isCovered = false;
    private _isAwake = true;

    OnShow() {
        this.OnClick('StartBtn', () => this.CheckLogin(this.StartGame));
        this.OnClick('ContinueBtn', () => this.CheckLogin(this.ContinueGame));
        this.OnClick('SeriesBtn', () => this.Context.UI.OpenAsync(UIKeys.SeriesView));
        this.OnClick('AgeTipBtn', () => this.Context.UI.OpenAsync(UIKeys.CommonPolicyView, EPolicyType.AGE_TIP));
        this.OnNode(this.ViewModel.Cat.Node, 'touch-start', () => this.ViewModel.CatEyes.Play('glance'));
        this.ViewModel.AgeTipBtn.Node.Active = !Platform.IsSteam;
        this.SetUpStickerBook();
        this.Listen(EventDefine.MASK_SHOW, () => this.Cover(true));
        this.Listen(EventDefine.MASK_HIDE, () => this.Cover(false));
        this.Listen(EventDefine.SDK_INIT_RESULT, this.OnSDKInitResult);
        this.Listen(EventDefine.ARCHIVE_UDPATE, this.OnArchiveChanged);
        this.Listen(EventDefine.ARCHIVE_SAVE_COMPLETED, this.CheckSDKAndArchive);
        EventSingle.Instance.Dispatch(EventDefine.APP_OPEN_CLICK_VIEW);
        this.OnArchiveChanged();
        // Whose stickers there are is known only after the check.
        this.ViewModel.IllustrationBtn.Node.Active = false;
        this._waitForCheck = true;
        if (!ArchiveDataMgr.Instance.Sync2Remote) this.CheckSDKAndArchive();
    }

    /** Its frame shows and hides it. */
    private SetUpStickerBook() {
        const { Application, PhoneFrameImgNode } = this.ViewModel;
        Application.Setup([StickerBook], this.Context);
        Application.OnClose = () => {
            PhoneFrameImgNode.Active = false;
        };
        this.OnClick('IllustrationBtn', () => {
            Application.OpenApp(0, false)?.On((opening) => {
                PhoneFrameImgNode.Active = !opening.Error;
            });
        });
    }

    /** Whoever signs the player in tells the rest: the save is compared next. */
    private CheckSDKAndArchive() {
        if (!this._waitForCheck) return;
        this._waitForCheck = false;
        const sdk = AnySDK.Instance;
        if (!sdk.Enable) EventSingle.Instance.Dispatch(EventDefine.ARCHIVE_DEFAULT_CHECK);
        else if (!sdk.HasInit) EventSingle.Instance.Dispatch(EventDefine.SDK_INIT);
        else if (!sdk.SDKChannel.HasLogin) this.Login();
        else EventSingle.Instance.Dispatch(EventDefine.ARCHIVE_REMOTE_CHECK);
        this.RefreshMenu();
    }

    private OnSDKInitResult(success: boolean) {
        if (success) this.Login();
    }

    private Login() {
        const login = () => EventSingle.Instance.Dispatch(EventDefine.SDK_LOGIN);
        if (Platform.IsiOS) AnySDK.Instance.SDKChannel.showHomePage(login);
        else login();
    }

    /** Who is not signed in yet signs in first, and presses again. */
    private CheckLogin(action: () => void) {
        const sdk = AnySDK.Instance;
        if (sdk.Enable && !sdk.SDKChannel.HasLogin) this.Login();
        else if (ArchiveDataMgr.Instance.State === EArchiveState.SYNC_COMPLETED) action.call(this);
    }

    /** The brighter button is the one that most players want. */
    private OnArchiveChanged() {
        const hasArchive = ArchiveDataMgr.Instance.HasArchive();
        this.ViewModel.ContinueMultiSprite.Index = hasArchive ? 0 : 1;
        this.ViewModel.StartMultiSprite.Index = hasArchive ? 1 : 0;
        this.ViewModel.IllustrationBtn.Node.Active = AdDataMgr.Instance.CurrentStickers.length > 0;
        this.HangLanterns(hasArchive && AppDataMgr.Instance.Far === UIKeys.CreditsView.name);
        this.RefreshMenu();
    }

    /** Who has come to the end sees that nobody is missing. */
    private HangLanterns(isWhole: boolean) {
        const { Four, Five, Fifth, Fallen, LooseString, FallenLetter, RaisedLetter } = this.ViewModel;
        for (const node of [Four, Fallen, LooseString, FallenLetter]) node.Active = !isWhole;
        for (const node of [Five, Fifth, RaisedLetter]) node.Active = isWhole;
    }

    private StartGame() {
        if (!ArchiveDataMgr.Instance.HasArchive()) {
            this.ReGame();
            return;
        }
        const { STRING_3, STRING_4, STRING_5 } = StringDefine;
        const question = `${STRING_3.ToLocalString()}\n${DescribeSave()}`;
        Ask(question, [STRING_4, () => this.ReGame()], [STRING_5, () => {}], { IsRightSafe: true });
    }

    private ReGame() {
        ArchReset();
        ShadyTransition({
            onReady: () => RunScene(SceneKeys.OpeningScene, PageKeys.Opening, UIKeys.OpeningViewNew),
        });
    }

    /** A save that does not say in which chapter it was made is no reason to lose it: that is asked first. */
    private ContinueGame() {
        const { Scene: saved } = AppDataMgr.Instance;
        const scene = AppDataMgr.Instance.GetSceneKey();
        if (!ArchiveDataMgr.Instance.HasArchive() || !saved || saved === SceneKeys.LoginScene) this.StartGame();
        else if (!scene) this.AskForUpdate();
        else ShadyTransition({ onReady: () => RunScene(scene) });
    }

    /** The save's chapter is not in this version. */
    private AskForUpdate() {
        const { ARCHIVE_LATER, ARCHIVE_UPDATE, ARCHIVE_PLAY_ON } = StringDefine;
        Ask(ARCHIVE_LATER.ToLocalString(), [ARCHIVE_UPDATE, AppUtils.Restart], [ARCHIVE_PLAY_ON, () => {}]);
    }

    private Cover(isCovered: boolean) {
        this._isCovered = isCovered;
        this.RefreshMenu();
    }

    /** The buttons look asleep as long as a touch would do nothing. */
    private RefreshMenu() {
        const isAwake = !this._isCovered && ArchiveDataMgr.Instance.State !== EArchiveState.SYNC_START;
        if (isAwake === this._isAwake) return;
        this._isAwake = isAwake;
        const { Menu } = this.ViewModel;
        stage.Tweens.StopAll(Menu);
        if (isAwake) new Tween(Menu).To(0.5, { Opacity: 255 }, 'quadOut').Start();
        else Menu.Opacity = AsleepOpacity;
    }
}

/** What a new game would take the place of: its chapter, and when it was last played. */
function DescribeSave() {
    const { SAVE_WILL_BE_LOST, PROLOGUE, CHAPTER } = StringDefine;
    const chapter = AppDataMgr.Instance.CurrentChapter;
    const played = ArchiveDataMgr.Instance.Date;
    return SAVE_WILL_BE_LOST.ToLocalString(
        chapter > ChapterType.Opening ? CHAPTER.ToLocalString(chapter) : PROLOGUE.ToLocalString(),
        `${DateUtil.mmdd(played)} ${DateUtil.hhmm(played)}`,
    );
}

export const LoginView = DefineView(UIKeys.LoginView, LoginViewCtrl);
