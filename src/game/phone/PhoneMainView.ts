import type { PhoneMainViewModel } from '#models';
import { Tips } from '#names';
import { TipDefine } from '#numbers';
import type { AsyncGroup } from '../../core/async/AsyncGroup';
import { EventDefine } from '../../core/events/EventDefine';
import { EventSingle } from '../../core/events/EventSingle';
import { KeyValue } from '../../core/KeyValue';
import { Platform } from '../../core/Platform';
import { ShakeNode, type Shaker } from '../../core/Shaker';
import { TimerMgr } from '../../core/time/TimerMgr';
import { DateUtil } from '../../data/DateUtil';
import type { DisplayNode } from '../../engine/DisplayNode';
import { Nudge } from '../../engine/Guise';
import { AdDataMgr } from '../../state/AdDataMgr';
import { AppDataMgr } from '../../state/AppDataMgr';
import { C1DataMgr } from '../../state/C1DataMgr';
import { EC1ProgressDefine } from '../../state/C1Progress';
import { ChapterType } from '../../state/ChapterType';
import { CommonBit, CommonBitMgr } from '../../state/CommonBitMgr';
import { GetChapterTime } from '../../state/GetChapterTime';
import { CorridorGuideStep, GuidanceDataMgr } from '../../state/GuidanceDataMgr';
import { PhoneDataMgr, PhoneState } from '../../state/PhoneDataMgr';
import { DefineView } from '../../view/DefineView';
import { TIP } from '../../view/Tip';
import { UIBaseCtrl } from '../../view/UIBaseCtrl';
import { UIKeys } from '../../view/UIKeys';
import { GuidanceContinue } from '../systems/guidance/Guidance';
import { GuidanceStepDefine } from '../systems/guidance/GuidanceDefine';
import { applications } from './Applications';
import { PointAtLeak } from './chat/PointAtLeak';
import { PlayPendingStory } from './PendingStory';
import { ApplicationDefine, type PhoneMainIntent } from './PhoneMainIntent';
import { PhoneMgr } from './PhoneMgr';

const { ChatRoom, Camera, Calculator, Constellation, NetSetting, Robot, Hacker, Calling, Recorder, IncomingCall } =
    ApplicationDefine;

/** For how long an app grows out of the home screen. */
const UnfoldSeconds = 0.16;

/** For these the phone shows its own back button; the others bring their way out, or have none. */
const appsWithBack: readonly ApplicationDefine[] = [Camera, Calculator, Constellation, Robot, Recorder];

/** On these the phone can be opened at once. */
const entrances: readonly ApplicationDefine[] = [ChatRoom, Recorder, Hacker, IncomingCall];

/** The phone: a home screen with ten icons, and the apps behind them. */
export class PhoneMainViewCtrl extends UIBaseCtrl<PhoneMainViewModel> {
    private _shaker?: Shaker;
    private _sinceTick = 0;

    OnPreShow(group: AsyncGroup, intent?: PhoneMainIntent) {
        this.ViewModel.Application.Setup(applications, this.Context);
        this.Refresh();
        if (intent?.app !== undefined && entrances.includes(intent.app)) group.AddAsync(this.Open(intent.app, false));
        GuidanceContinue({ Step: GuidanceStepDefine.PHONE_ENTRY });
    }

    OnShow() {
        this.OnClick('ChatRoom', this.OnChatRoom);
        this.OnClick('Camera', this.OnCamera);
        this.OnClick('Calculator', () => this.Open(Calculator));
        this.OnClick('Constellation', () => this.Open(Constellation));
        this.OnClick('NetSetting', this.OnNetSetting);
        this.OnClick('Robot', () => this.Open(Robot));
        this.OnClick('Calling', () => this.Open(Calling));
        this.OnClick('Recorder', () => this.Open(Recorder));
        this.OnClick('IllustratedBook', () => this.Open(ApplicationDefine.Illustated));
        this.OnClick('Notepad', this.OnNotepad);
        this.OnClick('BackBtn', this.OnBack);
        this.OnClick('CloseBtn', this.OnClose);
        this.Listen(EventDefine.APP_SCENE_SHAKE, this.Shake);
        this.Listen(EventDefine.AD_UPDATE_NEW_STICKER, this.ShowStickerDot);
        this.Listen(EventDefine.AD_UNLOCK_STICKER, this.ShowStickerDot);
        this.Listen(EventDefine.PHONE_CONNECT_WIFI_SUCCEED, this.ShowNetwork);

        const { Application, IllustratedBook, MusicIcon } = this.ViewModel;
        Application.OnClose = () => this.Refresh();
        Application.Node.Scale = 1;
        Application.Node.Opacity = 255;
        CommonBitMgr.Instance.Clear(this, CommonBit.LEFT_GROUP, CommonBit.LEFT_RIGHT, CommonBit.RIGHT_GROUP);
        PhoneDataMgr.Instance.ReceivePhoneMsg = false;
        Application.ShowApp();
        IllustratedBook.Node.Active = !Platform.IsSteam;
        MusicIcon.Node.Active = Platform.IsSteam;
        EventSingle.Instance.Dispatch(EventDefine.PHONE_OPEN);
    }

    OnUpdate(dt: number) {
        this.ViewModel.CloseBtn.Node.Opacity = PhoneMgr.Instance.ExitOpacity;
        this._sinceTick += dt;
        if (this._sinceTick < 1) return;
        this._sinceTick = 0;
        this.ShowTime();
        if (PhoneMgr.Instance.InvitesToLeave) Nudge(this.ViewModel.CloseBtn.Node, { Scale: 1.3 });
    }

    OnHide() {
        const { Application } = this.ViewModel;
        Application.OnClose = undefined;
        CommonBitMgr.Instance.Recover(this);
        Application.HideApp();
        PhoneMgr.Instance.PreventQuitApp = false;
        this._shaker?.Stop();
    }

    /** The home screen as the record has it. */
    private Refresh() {
        const { BatteryLabel, NewBatteryLabel, BatteryFill, NewBatteryFill, DateLabel, ChatRoomRedPoint } =
            this.ViewModel;
        const { Battery, NewMessage } = PhoneDataMgr.Instance;
        for (const label of [BatteryLabel, NewBatteryLabel]) label.Text = `${Battery}%`;
        BatteryFill.Fill = { from: 'left', part: Battery / 100 };
        NewBatteryFill.Fill = { from: 'bottom', part: Battery / 100 };
        const isLow = Battery <= KeyValue.BatteryWarningLevel;
        for (const fill of [BatteryFill, NewBatteryFill]) fill.Color = isLow ? '#ff5a6a' : '#ffffff';
        this.ShowTime();
        DateLabel.Text = DateUtil.mmddWeek(TimerMgr.Instance.GetNowTime());
        this.ShowHome(true);
        this.ShowNetwork();
        ChatRoomRedPoint.Active = NewMessage;
        this.ShowStickerDot();
    }

    private ShowTime() {
        const { TimeLabel, HourLabel, MinuteLabel } = this.ViewModel;
        const time = GetChapterTime();
        [HourLabel.Text, MinuteLabel.Text] = time.split(':') as [string, string];
        TimeLabel.Text = time;
    }

    private ShowHome(isShown: boolean, hasBack = false) {
        const { BackBtn, Navigation, PhoneBGNode, MaskNode } = this.ViewModel;
        BackBtn.Node.Active = hasBack;
        Navigation.Active = false;
        PhoneBGNode.Active = isShown;
        MaskNode.Active = isShown;
    }

    private ShowNetwork() {
        const { Wifi, NewWifiNode, Mobile5GSprite } = this.ViewModel;
        const { State } = PhoneDataMgr.Instance;
        Wifi.Active = State >= PhoneState.Connected;
        NewWifiNode.Active = State >= PhoneState.Connected;
        const icon = State > PhoneState.Disconnected ? 'Status_network_5g' : 'Status_network';
        Mobile5GSprite.SetSprite(this.Context.Res, `Phone/Images/public/${icon}/spriteFrame`);
    }

    private ShowStickerDot() {
        this.ViewModel.IllustratedRedPoint.Active = AdDataMgr.Instance.NewStickers.length > 0;
    }

    private Open(app: ApplicationDefine, show = true) {
        const { Application } = this.ViewModel;
        if (Application.HasAppOpened) return undefined;
        return Application.OpenApp(app, show)?.On(() => {
            if (!Application.HasAppOpened) return;
            // Through the camera one sees the room.
            this.ShowHome(app !== Camera, appsWithBack.includes(app));
            if (show) this.Unfold(Application.Node);
        });
    }

    private Unfold(app: DisplayNode) {
        app.Scale = 0.85;
        app.Opacity = 0;
        this.Tween(app).To(UnfoldSeconds, { ScaleX: 1, ScaleY: 1, Opacity: 255 }, 'quadOut').Start();
    }

    private OnChatRoom() {
        if (MayChat()) this.Open(ChatRoom);
        else TIP(TipDefine.TIP_2259);
    }

    private OnCamera() {
        const isReading = AppDataMgr.Instance.Nears.includes(UIKeys.CommonPopupView.name);
        if (PhoneMgr.Instance.CameraEnable) this.Open(Camera);
        // Whoever wants to keep a paper as proof is right: nobody scolds them.
        else TIP(isReading ? Tips.OriginalBeatsPhoto : TipDefine.TIP_2259);
    }

    private OnNetSetting() {
        const { State } = PhoneDataMgr.Instance;
        if (State === PhoneState.Disconnected) this.Open(NetSetting);
        else if (State > PhoneState.Disconnected) TIP(TipDefine.TIP_1027);
    }

    private OnNotepad() {
        this.Close();
        this.Context.UI.OpenAsync(UIKeys.PhoneNotepadView);
    }

    private OnBack() {
        if (!PhoneMgr.Instance.PreventQuitApp) this.ViewModel.Application.HideApp();
    }

    /** Who hears that the phone is put away may play the pending story itself. */
    private OnClose() {
        if (PhoneMgr.Instance.PreventQuitApp) {
            PointAtLeak();
            return;
        }
        EventSingle.Instance.Dispatch(EventDefine.PHONE_CLOSE);
        this.Close();
        PlayPendingStory();
    }

    private Shake() {
        this._shaker?.Stop();
        this._shaker = ShakeNode(this.ViewNode);
        this._shaker.Start();
    }
}

/** In chapter 1 only while the tutorial shows the chat room, and again when the hacker has been heard. */
function MayChat() {
    return (
        AppDataMgr.Instance.CurrentChapter !== ChapterType.Chapter1 ||
        GuidanceDataMgr.Instance.CorridorStep === CorridorGuideStep.PHONE ||
        C1DataMgr.Instance.Progress.Has(EC1ProgressDefine.PC_HAS_HEARD_HACKER_SOUND)
    );
}

export const PhoneMainView = DefineView(UIKeys.PhoneMainView, PhoneMainViewCtrl);
