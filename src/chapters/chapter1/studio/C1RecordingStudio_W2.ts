import type { C1RecordingStudio_W2Model } from '#models';
import { ApplicationDefine, type PhoneMainIntent } from '../../../game/phone/PhoneMainIntent';
import { PhoneMgr } from '../../../game/phone/PhoneMgr';
import { AppDataMgr } from '../../../state/AppDataMgr';
import { ChapterType } from '../../../state/ChapterType';
import { PhoneDataMgr } from '../../../state/PhoneDataMgr';
import { C1, C1Ctrl, DefineView, UIKeys } from '../C1';
import { GoOnAfterBreaking } from './Breaking';
import { C1RecordingStudio_W2Chapter4Ctrl } from './C1RecordingStudio_W2Chapter4';

/** From foot to head of each fader's track, as it is seen on the slanting desk, and the steps on that way. */
const Tracks = [59, 46, 33, 18, 5, -10];
const TrackHeight = 146;
const Steps = 9;

/** The studio's second wall: console and computer, a drawer, and a note that is too small to read. */
export class C1RecordingStudio_W2Ctrl extends C1Ctrl<C1RecordingStudio_W2Model> {
    OnShow() {
        this.OnClick('SoundConsoleBtn', () => C1.OpenNear('C1RecordingStudio_W2SoundConsole'));
        this.OnClick('PCBtn', () => C1.OpenNear('C1RecordingStudio_W2PC'));
        this.OnClick('DrawerBtn', this.OnDrawer);
        this.OnClick('WiffBtn', () => C1.Tip('WifiPasswordIsTiny'));
        this.Draw(this.Refresh);
        this.OnEvent('PHONE_WIFI_DISCONNECTED', this.LookForWifi);
        this.OnEvent('PHONE_CONNECT_WIFI_SUCCEED', () => this.AllowCamera(false));
        if (AppDataMgr.Instance.CurrentChapter !== ChapterType.Chapter1) return;
        this.OnEvent('NEAR_VIEW_CLOSED', this.GoOnAfterRecording);
        this.OnEvent('PHONE_CLOSE', GoOnAfterBreaking);
        this.AllowCamera(C1.Told('WhoseMask') && !PhoneDataMgr.Instance.IsWifiConnected);
        if (C1.Has('HAS_WATCH_BREAKING')) GoOnAfterBreaking();
        else this.GoOnAfterRecording();
    }

    OnHide() {
        this.AllowCamera(false);
    }

    /** As everything was left in the close-ups. */
    private Refresh() {
        this.ViewModel.Awake.Active = C1.Has('SOUND_CONSOLE_COMPLETED');
        this.ViewModel.DrawerOpen.Active = C1.Has('W6_DARWER_VALIDATE_COMPLETED');
        const { Fader1, Fader2, Fader3, Fader4, Fader5, Fader6 } = this.ViewModel;
        for (const [place, fader] of [Fader1, Fader2, Fader3, Fader4, Fader5, Fader6].entries()) {
            const part = (C1.Progress.SoundConsolePassword[place] ?? 0) / Steps;
            fader.X = part * (Tracks[place] ?? 0);
            fader.Y = part * TrackHeight;
        }
    }

    /** Only the phone's camera can read the note with the password. */
    private AllowCamera(isAllowed: boolean) {
        PhoneMgr.Instance.CameraEnable = isAllowed;
    }

    private OnDrawer() {
        if (C1.Has('IRB_IRONED_PAPER')) C1.OpenNear('C1RecordingStudio_W2Drawer');
        else C1.Tip('NotUsefulYet');
    }

    /** The hacker has spoken, and the chat room knows more. */
    private GoOnAfterRecording() {
        if (!C1.Has('PC_HAS_HEARD_HACKER_SOUND')) return;
        if (!C1.Told('WhoseMask')) {
            this.TellOfRecording();
            return;
        }
        const { IsWifiConnected, NeedBreakingGuidance } = PhoneDataMgr.Instance;
        const knowsWay = IsWifiConnected || C1.Told('PhoneIsOffline');
        if (!knowsWay || NeedBreakingGuidance) this.OpenChat();
    }

    private TellOfRecording() {
        const isOnline = PhoneDataMgr.Instance.IsWifiConnected;
        C1.Target = 'None';
        C1.Story('WhoseMask')
            .SetNotResetBGMOnCompleted(!isOnline)
            .OnCompleted(() => {
                if (PhoneDataMgr.Instance.IsWifiConnected) {
                    this.SendToChat();
                } else {
                    this.AllowCamera(true);
                    this.OpenChat();
                }
            })
            .Show();
    }

    private OpenChat() {
        const intent: PhoneMainIntent = { app: ApplicationDefine.ChatRoom };
        this.Context.UI.OpenAsync(UIKeys.PhoneMainView, intent);
    }

    private LookForWifi() {
        C1.Story('PhoneIsOffline')
            .OnCompleted(() => this.SendToChat())
            .Show();
    }

    private SendToChat() {
        C1.ShowTarget('JoinWifi');
    }
}

export const C1RecordingStudio_W2 = DefineView(
    UIKeys.C1RecordingStudio_W2,
    C1RecordingStudio_W2Ctrl,
    C1RecordingStudio_W2Chapter4Ctrl,
);
