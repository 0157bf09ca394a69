import type { UpdateDialogueModel } from '#models';
import { EventDefine } from '../../core/events/EventDefine';
import { TimerMgr } from '../../core/time/TimerMgr';
import { UpdateDataMgr, type UpdateProgressionInfo } from '../../data/remote/UpdateDataMgr';
import { StringDefine } from '../../data/StringDefine';
import { host } from '../../engine/Engine';
import { AnySDK } from '../../platform/AnySDK';
import { RetailIdDefine } from '../../platform/ISDKChannel';
import { DefineView } from '../../view/DefineView';
import { SceneKeys } from '../../view/SceneKeys';
import { UIBaseCtrl } from '../../view/UIBaseCtrl';
import { UIKeys } from '../../view/UIKeys';

export interface UpdateDialogueIntent {
    /** Fetches the newer files; also goes on after a failure. */
    Update(): void;
    /** Goes back to the game as it was installed. */
    Clean(): void;
    /** The same from the next start on, so that an app from the store begins with its own files. */
    Leave(): void;
}

const MB = 2 ** 20;

/** A newer version: its files are fetched here, or the store has a newer app. */
class UpdateDialogueCtrl extends UIBaseCtrl<UpdateDialogueModel> {
    private _intent: UpdateDialogueIntent | undefined;
    private _lastBytes = 0;
    private _lastTime = 0;

    OnShow(intent?: UpdateDialogueIntent) {
        this._intent = intent;
        this.OnClick('UpdateBtn', this.Update);
        this.OnClick('ContinueBtn', () => this.Context.Scene.RunSceneAsync(SceneKeys.LoginScene));
        this.OnClick('ExitBtn', () => host.system.Exit());
        this.OnClick('CleanClientBtn', () => this._intent?.Clean());
        this.Listen(EventDefine.HOT_UPDATE_FAILED, (status) => {
            this.Offer(StringDefine.Hot_Update_Error_Tips.ToLocalString(status), StringDefine.Retry_Update);
            this.ViewModel.CleanClientBtn.Node.Active = true;
        });
        this.Listen(EventDefine.UPDATE_PROGRESSION, this.OnProgress);
        this.Listen(EventDefine.UPDATE_FINISHED, () => this.Say(StringDefine.Hot_Update_Finished_Tips.ToLocalString()));
        this.OfferVersion();
    }

    private get IsHot() {
        return UpdateDataMgr.Instance.UpdateType === 'hot-update';
    }

    private OfferVersion() {
        const { ContinueBtn, ExitBtn, CleanClientBtn } = this.ViewModel;
        const { MustUpdate, Notice } = UpdateDataMgr.Instance;
        const { Hot_Update_Tips, Jump_Update_Tips, Update_Now, Go_To_App_Store } = StringDefine;
        const text = Notice || (this.IsHot ? Hot_Update_Tips : Jump_Update_Tips).ToLocalString();
        this.Offer(text, this.IsHot ? Update_Now : Go_To_App_Store);
        ContinueBtn.Node.Active = !MustUpdate;
        ExitBtn.Node.Active = false;
        CleanClientBtn.Node.Active = false;
    }

    private Offer(text: string, label: { ToLocalString(): string }) {
        const { BtnsNode, ProgressGroup, UpdateLabel, TipLabel } = this.ViewModel;
        this.Say(text);
        UpdateLabel.Text = label.ToLocalString();
        BtnsNode.Active = true;
        ProgressGroup.Active = false;
        TipLabel.Node.Active = this.IsHot;
    }

    private Say(text: string) {
        this.ViewModel.Content.Text = text;
    }

    private Update() {
        const { BtnsNode, ContinueBtn, ExitBtn, CleanClientBtn } = this.ViewModel;
        for (const node of [BtnsNode, ContinueBtn.Node, ExitBtn.Node, CleanClientBtn.Node]) node.Active = false;
        if (this.IsHot) this.Fetch();
        else this.GoToStore();
    }

    private Fetch() {
        const { ProgressGroup, ProgressBar, ProgressLabel } = this.ViewModel;
        ProgressGroup.Active = true;
        ProgressBar.Fill = { from: 'left', part: 0 };
        ProgressLabel.Text = StringDefine.Get_Update_Tips.ToLocalString();
        this._lastBytes = 0;
        this._lastTime = TimerMgr.Instance.Time;
        this._intent?.Update();
    }

    private OnProgress({ Percent, DownloadedBytes, TotalBytes }: UpdateProgressionInfo) {
        const elapsed = TimerMgr.Instance.Time - this._lastTime;
        if (elapsed <= 0) return;
        const speed = (DownloadedBytes - this._lastBytes) / 1024 / (elapsed / 1000);
        this._lastTime += elapsed;
        this._lastBytes = DownloadedBytes;
        this.ViewModel.ProgressBar.Fill = { from: 'left', part: Percent };
        const figures = [DownloadedBytes / MB, TotalBytes / MB, speed].map((figure) => figure.toFixed(2));
        this.ViewModel.ProgressLabel.Text = StringDefine.Update_Progression_Tips.ToLocalString(...figures);
    }

    /** The store takes over; its own app closes ours, or we do. */
    private GoToStore() {
        const { SDKChannel, SDKNavigate } = AnySDK.Instance;
        const retail = SDKChannel.GetRetailId();
        if (retail === RetailIdDefine.TapTap || retail === RetailIdDefine.TapTap_BrightWell) {
            // This store's page lies over the game, and whoever comes back from it may not have updated.
            this.OfferVersion();
            SDKNavigate.NavigateToAppUpdate();
            return;
        }
        const { JumpUrl = '' } = UpdateDataMgr.Instance;
        if (!IsStoreAddress(JumpUrl)) return this.OnJumpFailed();
        SDKNavigate.NavigateToUrl(JumpUrl).On(({ Result: isOpened }) => {
            if (!isOpened) return this.OnJumpFailed();
            this._intent?.Leave();
            this.Say(StringDefine.Jump_Update_Finished_Tips.ToLocalString());
            host.clock.After(1000, () => host.system.Exit());
        });
    }

    private OnJumpFailed() {
        this.Offer(StringDefine.Jump_To_Url_Fail_Content.ToLocalString(), StringDefine.Retry_Update);
        this.ViewModel.ExitBtn.Node.Active = true;
    }
}

/** The address comes from outside: a web page, or one of the stores' own. */
function IsStoreAddress(url: string) {
    return /^(https|itms-apps|market|appmarket|mimarket|vivomarket|oppomarket):\/\//i.test(url);
}

export const UpdateDialogue = DefineView(UIKeys.UpdateDialogue, UpdateDialogueCtrl);
