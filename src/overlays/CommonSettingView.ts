import type { CommonSettingViewModel } from '#models';
import { Platform } from '../core/Platform';
import { EPolicyType } from '../data/EPolicyType';
import { StringDefine } from '../data/StringDefine';
import { AnySDK } from '../platform/AnySDK';
import { GetStore } from '../platform/GetStore';
import { type ISDKChannel, RetailIdDefine } from '../platform/ISDKChannel';
import { AdDataMgr } from '../state/AdDataMgr';
import { UserDataMgr } from '../state/UserDataMgr';
import { DefineView } from '../view/DefineView';
import { Toast } from '../view/Toast';
import { UIBaseCtrl } from '../view/UIBaseCtrl';
import { UIKeys } from '../view/UIKeys';
import { UISwitch } from '../widgets/buttons/UISwitch';
import { VolumeCtrl } from './VolumeCtrl';

/** Stores whose account centre has the agreements too. */
const storesWithCenter: readonly string[] = [
    RetailIdDefine.AppStore,
    RetailIdDefine.TouchFish,
    RetailIdDefine.BrightWellAndroid,
    RetailIdDefine.TapTap_BrightWell,
];
const storesWithoutAdChoice: readonly string[] = [RetailIdDefine.TouchFish, RetailIdDefine.TouchFish_BrightWell];

/** Volumes, and what the platform wants to be found here: the player's id, the choice of ads, agreements. */
export class CommonSettingViewCtrl extends UIBaseCtrl<CommonSettingViewModel> {
    private _id = '';
    private _isGameId = false;

    OnShow() {
        this.OnClick('CloseButton', this.Close);
        this.OnClick('MaskCloseButton', this.Close);
        this.OnClick('CopyIdBtn', this.OnCopyId);
        this.ShowId();
        this.ShowAdChoice();
        this.ShowLinks();
        this.BindLinks();
    }

    private get HasNativePages() {
        return Platform.IsNative && AnySDK.Instance.Enable;
    }

    private ShowId() {
        const { DeviceIdLine, DeviceIdLabel } = this.ViewModel;
        const hasId = AnySDK.Instance.Enable && (Platform.IsNative || Platform.IsMiniGame);
        DeviceIdLine.Active = hasId;
        this._id = '';
        if (!hasId) return;
        const { SDKChannel, SDKDevice } = AnySDK.Instance;
        this._isGameId = SDKChannel.HasLogin;
        this._id = this._isGameId ? UserDataMgr.Instance.UserId : SDKDevice.GetDeviceId();
        const line = this._isGameId ? StringDefine.GAME_ID_TIPS : StringDefine.DEVICE_ID_TIPS;
        DeviceIdLabel.Text = line.ToLocalString(this._id);
    }

    private OnCopyId() {
        if (!this._id) return;
        AnySDK.Instance.SDKDevice.CopyToClipboard(this._id);
        const notice = this._isGameId ? StringDefine.COPY_ID_SUCCESS : StringDefine.COPY_DEVICE_ID_SUCCESS;
        Toast(notice.ToLocalString());
    }

    private ShowAdChoice() {
        const { PersonalizeSettingNode, PersonalizeSwitch, SettingGroupLayout } = this.ViewModel;
        const hasChoice = this.HasNativePages && !storesWithoutAdChoice.includes(GetStore());
        PersonalizeSettingNode.Active = hasChoice;
        SettingGroupLayout.Margin = hasChoice ? -30 : 0;
        SettingGroupLayout.Spacing = hasChoice ? 13.5 : 40;
        PersonalizeSwitch.State = AdDataMgr.Instance.IsPersonalized;
        this.OnNode(PersonalizeSwitch.Node, UISwitch.EventType.StateChanged, () => {
            AdDataMgr.Instance.IsPersonalized = PersonalizeSwitch.State;
        });
    }

    private ShowLinks() {
        const { PersonalCenterBtn, UserAgreementBtn, PrivacyPolicyBtn, LeisureSubjectBtn } = this.ViewModel;
        const { Btns1Node, Btns2Node } = this.ViewModel;
        const store = this.HasNativePages ? GetStore() : '';
        const hasCenter = storesWithCenter.includes(store);
        PersonalCenterBtn.Node.Active = hasCenter;
        UserAgreementBtn.Node.Active = !hasCenter;
        PrivacyPolicyBtn.Node.Active = !hasCenter;
        LeisureSubjectBtn.Node.Active = store === RetailIdDefine.Oppo;
        // The panel has room for two.
        Btns1Node.Node.Scale = store === RetailIdDefine.Oppo ? 0.72 : 1;
        const hasLists = !hasCenter && !Platform.IsMiniGame;
        Btns2Node.Node.Active = hasLists;
        // A single row stands in the middle.
        if (!hasLists) Btns1Node.Node.MoveTo(0, -165);
    }

    private BindLinks() {
        const [agreement, privacy] = Platform.IsMiniGame
            ? [EPolicyType.MINI_GAME_USER_POLICY, EPolicyType.MINI_GAME_PRIVATE_POLICY]
            : [EPolicyType.APP_USER_POLICY, EPolicyType.APP_PRIVATE_POLICY];
        const channel = () => AnySDK.Instance.SDKChannel;
        this.OnClick('PersonalCenterBtn', () => channel().OpenPersonlCenter());
        this.OnClick('LeisureSubjectBtn', () => channel().JumpLeisureSubject());
        this.OnClick('UserAgreementBtn', () => this.OpenPage(agreement, (sdk) => sdk.ShowUserAgreement()));
        this.OnClick('PrivacyPolicyBtn', () => this.OpenPage(privacy, (sdk) => sdk.ShowPrivacyPolicy()));
        this.OnClick('UserInfoCollectListBtn', () =>
            this.OpenPage(EPolicyType.USER_INFO_COLLECT_LIST, (sdk) => sdk.ShowPersonalCheckList()),
        );
        this.OnClick('ThirdPartCheckListBtn', () =>
            this.OpenPage(EPolicyType.THIRD_PART_SHARED_LIST, (sdk) => sdk.ShowThirdPartyCheckList()),
        );
    }

    /** Native builds have pages of their own; elsewhere the game shows its texts. */
    private OpenPage(page: EPolicyType, openNative: (channel: ISDKChannel) => void) {
        if (this.HasNativePages) openNative(AnySDK.Instance.SDKChannel);
        else this.Context.UI.OpenAsync(UIKeys.CommonPolicyView, page);
    }
}

export const CommonSettingView = DefineView(UIKeys.CommonSettingView, VolumeCtrl, CommonSettingViewCtrl);
