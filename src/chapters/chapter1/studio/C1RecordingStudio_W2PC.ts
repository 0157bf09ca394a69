import type { C1RecordingStudio_W2PCModel } from '#models';
import type { I18nString } from '../../../data/i18n/I18nString';
import { StringDefine } from '../../../data/StringDefine';
import { host } from '../../../engine/Engine';
import { Nudge } from '../../../engine/Guise';
import type { Tween } from '../../../engine/Tween';
import { GetChannelEggIndex, NeedChannelEgg } from '../../../services/ChannelEggUtil';
import { AppDataMgr } from '../../../state/AppDataMgr';
import { ChapterType } from '../../../state/ChapterType';
import { GetChapterTime } from '../../../state/GetChapterTime';
import { PhoneDataMgr, PhoneState } from '../../../state/PhoneDataMgr';
import type { AppInfo } from '../../../view/UIApplication';
import { UIAnimation } from '../../../widgets/movements/UIAnimation';
import { C1, C1Ctrl, DefineView, UIKeys } from '../C1';
import { ConsoleAppCtrl } from './ConsoleAppCtrl';
import { HackerAppCtrl } from './HackerAppCtrl';
import { MediaAppCtrl } from './MediaAppCtrl';
import { MediaEditAppCtrl } from './MediaEditAppCtrl';

enum App {
    Media = 0,
    Console = 1,
    Hacker = 2,
    MediaEdit = 3,
}

const folder = 'Chapter1/RecordingStudio/W2/Prefabs/Apps/C1RecordingStudio_W2';
const apps: Readonly<Record<number, AppInfo>> = {
    [App.Media]: { path: `${folder}MediaApp`, ctrlType: MediaAppCtrl },
    [App.Console]: { path: `${folder}ConsoleApp`, ctrlType: ConsoleAppCtrl },
    [App.Hacker]: { path: `${folder}HackerApp`, ctrlType: HackerAppCtrl },
    [App.MediaEdit]: { path: `${folder}MediaEditApp`, ctrlType: MediaEditAppCtrl },
};

/** What the title bar says; the thief's show has none. */
const titles: Readonly<Record<App, I18nString | undefined>> = {
    [App.Media]: StringDefine.C1PCMusicMenuName,
    [App.Console]: StringDefine.C1PCConsoleMenuName,
    [App.Hacker]: undefined,
    [App.MediaEdit]: StringDefine.C1PCMediaEditMenuName,
};

/** The studio's computer from near: a password, two programs, and a slot for what the player has found. */
export class C1RecordingStudio_W2PCCtrl extends C1Ctrl<C1RecordingStudio_W2PCModel> {
    private _app?: App;
    /** Until the screen flickers again. */
    private _pause?: Tween;

    OnShow() {
        const { Application, DarkAnimation } = this.ViewModel;
        this.OnClick('SubmitBtn', this.CheckPassword);
        this.OnClick('ConsoleBtn', () => this.Start(App.Console));
        this.OnClick('MediaBtn', this.OnMedia);
        this.OnClick('AppCloseBtn', this.CloseApp);
        this.OnClick('USBPutBtn', () => C1.UseSelected('UsbStick'));
        this.OnClick('PhonePutBtn', () => C1.UseSelected('DataCable') || C1.Tip('ComputerNeedsCable'));
        this.OnEvent('C1_W6_PC_UPDATE_MEDIA_NOTICE_LABEL', this.Notice);
        this.OnEvent('C1_RECORDING_ROOM_OPEN_HACKER_APP', () => this.Open(App.Hacker, false));
        this.OnEvent('C1_RECORDING_ROOM_START_TWINKLE', this.Flicker);
        this.OnEvent('C1_RECORDING_ROOM_STOP_TWINKLE', this.StopFlicker);
        this.OnNode(DarkAnimation.Node, UIAnimation.EventFinished, this.FlickerAgain);
        Application.Setup(apps, this.Context);
        this.Draw(this.Refresh);
        this.OnFlag('PC_VALIDATE_COMPLETED', () => C1.Sound('ComputerStarts'));
        this.OnUsed('UsbStick', () => C1.Sound('MemoryStickGoesIn'));
    }

    OnUpdate() {
        const { HourLabel, MinuteLabel } = this.ViewModel;
        [HourLabel.Text, MinuteLabel.Text] = GetChapterTime().split(':') as [string, string];
    }

    OnHide() {
        this.CloseApp();
        this.StopFlicker();
    }

    private get Chapter() {
        return AppDataMgr.Instance.CurrentChapter;
    }

    private Refresh() {
        const { PCSwitch, USBSwitch, PhoneSwitch, ChannelIconMultiSprite } = this.ViewModel;
        PCSwitch.State = this.Chapter !== ChapterType.Chapter1 || C1.Has('PC_VALIDATE_COMPLETED');
        USBSwitch.Node.Active = this.Chapter === ChapterType.Chapter1;
        USBSwitch.State = C1.Used('UsbStick');
        PhoneSwitch.Node.Active = this.Chapter === ChapterType.Chapter4;
        PhoneSwitch.State = C1.Used('DataCable');
        ChannelIconMultiSprite.Node.Active = NeedChannelEgg();
        ChannelIconMultiSprite.Index = GetChannelEggIndex();
    }

    private CheckPassword() {
        const { PasswordInput } = this.ViewModel;
        if (C1.Has('PC_VALIDATE_COMPLETED')) return;
        if (C1.Fits('PC_PASSWORD_ID', PasswordInput.Text)) {
            C1.Add('PC_VALIDATE_COMPLETED');
        } else {
            PasswordInput.Text = '';
            Nudge(PasswordInput.Node, { X: 14 });
            C1.Sound('ComputerRefuses');
        }
    }

    private Notice(text?: string) {
        const { MediaNoticeLabel } = this.ViewModel;
        MediaNoticeLabel.Node.Active = text !== undefined;
        if (text !== undefined) MediaNoticeLabel.Text = text;
    }

    /** Later there is a recording to be mended: it comes out of the phone, once it has leaked and the cat is found. */
    private OnMedia() {
        const isHere = PhoneDataMgr.Instance.State === PhoneState.C4Breaking && C1.Used('DataCable');
        if (this.Chapter === ChapterType.Chapter1) this.Start(App.Media);
        else if (isHere) this.Start(App.MediaEdit);
        else this.Notice(StringDefine.C1PCMediaNoMediaNotice.ToLocalString());
    }

    private Start(app: App) {
        if (!this.ViewModel.Application.HasAppOpened) this.Open(app, true);
    }

    /** What has a menu can be closed. */
    private Open(app: App, hasMenu: boolean) {
        const { Application, AppBottomMenuNode, AppNameLabel, AppSprite, BottomBarNode } = this.ViewModel;
        Application.OpenApp(app)?.On((opened) => {
            if (opened.Error) return;
            this._app = app;
            AppBottomMenuNode.Active = hasMenu;
            AppSprite.Index = app;
            BottomBarNode.Active = false;
            AppNameLabel.Text = titles[app]?.ToLocalString() ?? '';
        });
    }

    private CloseApp() {
        this.Notice();
        const { Application, AppBottomMenuNode, BottomBarNode } = this.ViewModel;
        if (this._app !== undefined) Application.CloseApp(this._app);
        this._app = undefined;
        AppBottomMenuNode.Active = false;
        BottomBarNode.Active = true;
    }

    private Flicker() {
        const { DarkAnimation } = this.ViewModel;
        if (DarkAnimation.Node.Active && DarkAnimation.IsPlaying) return;
        DarkAnimation.Node.Active = true;
        DarkAnimation.Play();
    }

    private FlickerAgain() {
        this.ViewModel.DarkAnimation.Node.Active = false;
        const pause = 3 + Math.floor(host.clock.Random() * 5000) / 1000;
        this._pause = this.After(pause, () => this.Flicker());
    }

    private StopFlicker() {
        this._pause?.Stop();
        this.ViewModel.DarkAnimation.Stop();
        this.ViewModel.DarkAnimation.Node.Active = false;
    }
}

export const C1RecordingStudio_W2PC = DefineView(UIKeys.C1RecordingStudio_W2PC, C1RecordingStudio_W2PCCtrl);
