import type { CheatMenuAppModel } from '#models';
import { EventDefine } from '../../core/events/EventDefine';
import { EventSingle } from '../../core/events/EventSingle';
import { Log } from '../../core/Log';
import { Platform } from '../../core/Platform';
import { EModuleKeys } from '../../data/remote/RemoteConfigKeys';
import { RemoteConfigMgr } from '../../data/remote/RemoteConfigMgr';
import { ArchiveDataMgr } from '../../data/save/ArchiveDataMgr';
import { ArchiveDebug } from '../../data/save/ArchiveDebug';
import { ArchiveGroup } from '../../data/save/ArchiveGroup';
import { assets, host } from '../../engine/Engine';
import { GetRankInfo, InsertRankById } from '../../game/systems/RankingUtil';
import { AnySDK } from '../../platform/AnySDK';
import { WebBrowserSDKChannel } from '../../platform/web/WebBrowserSDKChannel';
import { AdDataMgr } from '../../state/AdDataMgr';
import { ChapterType } from '../../state/ChapterType';
import { CommonBitMgr } from '../../state/CommonBitMgr';
import { UserDataMgr } from '../../state/UserDataMgr';
import { ApplicationCtrl } from '../../view/ApplicationCtrl';
import { Toast } from '../../view/Toast';
import { UIKeys } from '../../view/UIKeys';
import { UIToggle } from '../../widgets/buttons/UIToggle';
import { AnimationStepper } from './AnimationStepper';
import { JumpToChapter, JumpToEnding } from './CheatJumps';

type Toggle = 'MusicGameToggle' | 'ArchiveEnable' | 'RemoteArchiveEnable' | 'AdToggle';

/** Jumps to the chapters, and everything that developers want to switch, clear or print. */
export class CheatMenuAppCtrl extends ApplicationCtrl<CheatMenuAppModel> {
    /** Whether jumps lead through the song between the chapters. */
    private _musicgame = true;
    private _showAd?: boolean;
    /** Whom the test has entered in the leaderboard last. */
    private _currentUid = '';

    OnShow() {
        this.ListenToPlaces();
        this.ListenToSaves();
        this.ListenToPrints();
        this.Switch('MusicGameToggle', this._musicgame, (isOn) => {
            this._musicgame = isOn;
        });
        const { DEBUG_ARCHIVE_UNENABLE, DEBUG_REMOTE_ARCHIVE_UNENABLE } = ArchiveDebug.Instance;
        this.Switch('ArchiveEnable', DEBUG_ARCHIVE_UNENABLE, (isOn) => {
            ArchiveDebug.Instance.DEBUG_ARCHIVE_UNENABLE = isOn;
            Toast(isOn ? '禁止写入存档' : '允许写入存档');
        });
        this.Switch('RemoteArchiveEnable', DEBUG_REMOTE_ARCHIVE_UNENABLE, (isOn) => {
            ArchiveDebug.Instance.DEBUG_REMOTE_ARCHIVE_UNENABLE = isOn;
            Toast(isOn ? '禁止写入云存档' : '允许写入云存档');
        });
        this.Switch('AdToggle', this.ViewModel.AdToggle.IsChecked, (isOn) => {
            if (isOn === this._showAd) return;
            this._showAd = isOn;
            RemoteConfigMgr.Instance.SetModuleEnable(EModuleKeys.NO_AD, !isOn);
        });
    }

    private ListenToPlaces() {
        this.OnClick('HotrestartBtn', () => host.system.Restart());
        this.OnClick('Chapter1Btn', () => this.Jump(ChapterType.Chapter1));
        this.OnClick('Chapter2Btn', () => this.Jump(ChapterType.Chapter2));
        this.OnClick('Chapter3Btn', () => this.Jump(ChapterType.Chapter3));
        this.OnClick('Chapter4Btn', () => this.Jump(ChapterType.Chapter4));
        this.OnClick('Chapter5Btn', () => this.Jump(ChapterType.Chapter5));
        this.OnClick('EndingBtn', () => {
            this.OnCheatClose();
            JumpToEnding(this.Context, this._musicgame);
        });
        const { UI } = this.Context;
        this.OnClick('OpeningBtn', () => {
            UI.OpenAsync(UIKeys.OpeningViewNew, true, 'OuterSpace');
            this.OnCheatClose();
        });
        this.OnClick('RescueCatBtn', () => {
            UI.OpenAsync(UIKeys.C5Stage_RescueCat, true, 'OuterSpace');
            this.OnCheatClose();
        });
        this.OnClick('ChaseGame', () => UI.OpenAsync(UIKeys.C5Corridor_ChaseGame, undefined, 'OuterSpace'));
        this.OnClick('PreOpening', () => UI.OpenAsync(UIKeys.PreOpeningView));
    }

    private ListenToSaves() {
        this.OnClick('ClearIllustrationBtn', () => {
            AdDataMgr.Instance.ClearStickers();
            AdDataMgr.Instance.illustrateRank = 0;
            Toast('清理贴纸完成');
        });
        this.OnClick('CleanLocalCache', this.OnCleanLocalCache);
        this.OnClick('CleanRemoteCache', this.OnCleanRemoteCache);
        this.OnClick('DeviceIdBtn', this.OnDeviceIdBtnClick);
        this.OnClick('WebLogout', () => this.Logout(() => '模拟登出'));
        this.OnClick('WebSwitchAccout', () =>
            this.Logout((channel) => {
                channel.UserId = `testBrowserUID_${1 + 999 * host.clock.Random()}`;
                return `模拟切换账号:${channel.UserId}`;
            }),
        );
    }

    private ListenToPrints() {
        this.OnClick('AnimationBtn', () => {
            this.Context.UI.OpenAsync(AnimationStepper);
            this.OnCheatClose();
        });
        this.OnClick('InsertRank', () => {
            this._currentUid = String(123456 * host.clock.Random());
            InsertRankById(this._currentUid, ({ code, info }) =>
                console.log(`【InsertRank】 code : ${code},info : ${info} `),
            );
        });
        this.OnClick('GetRank', () => {
            if (!this._currentUid) return;
            GetRankInfo(this._currentUid, (place, { code, info }) =>
                console.log(`【GetRankInfo】code : ${code},info : ${info} ,ranking:${place}`),
            );
        });
        this.OnClick('DumpCache', () => {
            console.log(ArchiveGroup.Instance.Dump());
            Toast('当前存档快照');
        });
        this.OnClick('CommonBitDebug', () => {
            CommonBitMgr.Instance.Debug();
            Toast('通用UI打印完成、请查看Log信息');
        });
        this.OnClick('GuidanceDebug', () => {
            EventSingle.Instance.Dispatch(EventDefine.GUIDANCE_DEBUG);
            Toast('引导打印完成、请查看Log信息');
        });
        this.OnClick('AssertDebug', () =>
            console.log([...assets.All].map(({ Path, Holders }) => `${Path} : ${Holders} \n`).join('')),
        );
        this.OnClick('LogWithLevel', () => Log.Exception('测试ZiDidavod Exception'));
        this.OnClick('LogException', () => {
            if (AnySDK.Instance.Enable) AnySDK.Instance.SDKLog.LogException('测试 Exception');
        });
    }

    /** Shows how things stand, and hears only of changes by hand. */
    private Switch(part: Toggle, isOn: boolean, change: (isOn: boolean) => void) {
        const toggle = this.ViewModel[part];
        toggle.IsChecked = isOn;
        this.OnNode(toggle.Node, UIToggle.EventToggle, () => change(toggle.IsChecked));
    }

    private Jump(chapter: ChapterType) {
        this.OnCheatClose();
        JumpToChapter(this.Context, chapter, this._musicgame);
    }

    private OnCheatClose() {
        this.Context.UI.Close(UIKeys.CheatView);
    }

    private OnCleanLocalCache() {
        const { UserId } = UserDataMgr.Instance;
        const header = ArchiveDataMgr.Instance;
        if (!header.Valid(UserId)) {
            Log.Error(`Read Archive Error, uid不一致, 登录Uid:${UserId}, 存档Uid:${header.UserId}`);
            return;
        }
        ArchiveGroup.Instance.Reset();
        ArchiveGroup.Instance.Write();
        header.Reset();
        EventSingle.Instance.Dispatch(EventDefine.ARCHIVE_LOCAL_CHECK);
        Toast('强制移除本地存档');
    }

    private OnCleanRemoteCache() {
        const { UserId } = UserDataMgr.Instance;
        const removal = AnySDK.Instance.SDKStorage.DeleteData(UserId);
        removal.On(() => Toast(removal.Error ? '移除云存档失败' : `移除云存档UseId: ${UserId}`));
    }

    private OnDeviceIdBtnClick() {
        if (!Platform.IsNative) {
            Toast('当前平台不支持此操作！');
            return;
        }
        const { SDKDevice } = AnySDK.Instance;
        SDKDevice.CopyToClipboard(SDKDevice.GetDeviceId());
        Toast(`设备号（${SDKDevice.GetDeviceId()}）复制成功！`);
    }

    /** Only a browser can play at being somebody else. */
    private Logout(prepare: (channel: WebBrowserSDKChannel) => string) {
        const { SDKChannel } = AnySDK.Instance;
        if (!(SDKChannel instanceof WebBrowserSDKChannel)) return;
        const notice = prepare(SDKChannel);
        SDKChannel.Logout();
        Toast(notice);
        this.OnCheatClose();
    }
}
