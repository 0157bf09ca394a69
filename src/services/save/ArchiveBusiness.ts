import type { AsyncResult } from '../../core/async/AsyncResult';
import { BaseBusiness } from '../../core/BaseBusiness';
import { EventDefine } from '../../core/events/EventDefine';
import { EventSingle } from '../../core/events/EventSingle';
import { Log } from '../../core/Log';
import { Platform } from '../../core/Platform';
import { ToError } from '../../core/ToError';
import { AppUtils } from '../../core/utils/AppUtils';
import { StringDefine } from '../../data/StringDefine';
import { ArchiveDataMgr, EArchiveState } from '../../data/save/ArchiveDataMgr';
import { ArchiveDebug } from '../../data/save/ArchiveDebug';
import { ArchiveGroup } from '../../data/save/ArchiveGroup';
import { FormatArchiveKey } from '../../data/save/ArchiveKeys';
import { Persistence } from '../../data/save/Persistence';
import { PersistenceKeys } from '../../data/save/PersistenceKeys';
import { host } from '../../engine/Engine';
import { AnySDK } from '../../platform/AnySDK';
import { UserDataMgr } from '../../state/UserDataMgr';
import { Ask } from '../../view/Ask';
import { SceneKeys } from '../../view/SceneKeys';
import { ArchiveDiff, ArchiveError, ArchiveParseError } from './ArchiveQuestions';
import { type ArchiveRmoteDate, ChooseArchive, type LocalArchive, ReadRemoteArchive } from './ArchiveRmoteDate';
import { ArchiveUpload } from './ArchiveUpload';
import { ArchiveWriter } from './ArchiveWriter';

/** Milliseconds between two copies for the cloud where nobody tells when the game goes out of sight. */
const QuietUpload = 180_000;

/**
 * Keeps the player's save. Once a second it writes what has changed; after a sign-in it compares the save with its copy
 * in the cloud, and it sends a new copy whenever somebody asks or the game goes out of sight.
 */
export class ArchiveBusiness extends BaseBusiness {
    /** Names the wait for the cloud copy. */
    static readonly ARCHIVE_TAG = 'ARCHIVE_TAG';

    /** Seconds between two writes. */
    private readonly _interval = 1;
    private _time = 0;
    /** Whether the save has a copy in the cloud. */
    private _use_remote = false;
    private readonly _writer = new ArchiveWriter();
    private _upload?: ArchiveUpload;
    /** The cloud copy that the running check waits for. */
    private _fetch?: AsyncResult<string>;

    override OnEnable() {
        this._upload = new ArchiveUpload(this.Context.UI);
        this.Listen(EventDefine.ARCHIVE_REMOTE_CHECK, this.OnRemoteArchive);
        this.Listen(EventDefine.ARCHIVE_DEFAULT_CHECK, this.OnDefaultArchive);
        this.Listen(EventDefine.ARCHIVE_LOCAL_CHECK, this.OnLocalArchive);
        this.Listen(EventDefine.ARCHIVE_RESET, this.OnResetArchive);
        this.Listen(EventDefine.ARCHIVE_SAVE, this.OnSyncRemote);
        this.Listen(EventDefine.APP_HIDE, this.OnSyncRemote);
        if (Platform.IsBytedance) this.Timer.AddLooperTimer(QuietUpload, () => this.SendQuietly());
        host.system.events.On('stored', this.OnStored, this);
        this._writer.Claim();
    }

    override OnDisable() {
        this._fetch = undefined;
        host.system.events.OffOwner(this);
    }

    override OnUpdate(dt: number) {
        if (ArchiveDataMgr.Instance.State !== EArchiveState.SYNC_COMPLETED) return;
        this._time += dt;
        if (this._time < this._interval) return;
        this._time = 0;
        this._writer.Write();
    }

    private OnSyncRemote() {
        if (ArchiveDataMgr.Instance.State !== EArchiveState.SYNC_COMPLETED) return;
        this._writer.Write();
        this.SyncRemoteArchive();
    }

    private SyncRemoteArchive() {
        const isLocal = !this._use_remote || ArchiveDebug.Instance.DEBUG_REMOTE_ARCHIVE_UNENABLE;
        if (isLocal) EventSingle.Instance.Dispatch(EventDefine.ARCHIVE_SAVE_COMPLETED);
        else this._upload?.Start();
    }

    private SendQuietly() {
        const isKept = ArchiveDataMgr.Instance.State === EArchiveState.SYNC_COMPLETED && this._use_remote;
        if (isKept && !ArchiveDebug.Instance.DEBUG_REMOTE_ARCHIVE_UNENABLE) this._upload?.StartQuietly();
    }

    private OnDefaultArchive() {
        Log.Info('使用本地的default缓存');
        this._use_remote = false;
        this._fetch = undefined;
        this.LeaveArchive();
        this.ReadHeader();
        this.OnLocalArchive();
    }

    private OnRemoteArchive() {
        const header = ArchiveDataMgr.Instance;
        if (header.State === EArchiveState.SYNC_START) {
            Log.Info('存档正在同步中...');
            return;
        }
        const userId = UserDataMgr.Instance.UserId;
        Log.Info('尝试拉取云存档');
        this._use_remote = true;
        this.LeaveArchive();
        const fetch = AnySDK.Instance.SDKStorage.GetData(userId);
        header.State = EArchiveState.SYNC_START;
        this._fetch = fetch;
        EventSingle.Instance.Dispatch(EventDefine.NET_LOADING_SHOW, ArchiveBusiness.ARCHIVE_TAG);
        fetch.On(() => {
            EventSingle.Instance.Dispatch(EventDefine.NET_LOADIND_HIDE, ArchiveBusiness.ARCHIVE_TAG);
            if (this._fetch !== fetch) return;
            if (fetch.Error) this.OnFetchFailed();
            else if (userId !== UserDataMgr.Instance.UserId) this.OnUserDiffAlert();
            else this.Decide(fetch.Result ?? '');
        });
    }

    private OnFetchFailed() {
        Log.Info('获取远端存档失败');
        ArchiveError(this.Retry, () => {
            this.ReadHeader();
            if (ArchiveDataMgr.Instance.HasArchive()) {
                this.OnLocalCover();
                return;
            }
            // A first evening on this device must not replace a copy that nobody has seen.
            this._use_remote = false;
            this.OnLocalArchive();
        });
    }

    /** Writes what is left to write, then forgets whose save it was. */
    private LeaveArchive() {
        if (ArchiveDataMgr.Instance.State === EArchiveState.SYNC_COMPLETED) this._writer.Write();
        ArchiveDataMgr.Instance.Dispose();
        ArchiveGroup.Instance.Dispose();
    }

    /** Reads the player's save so far that it can be compared. Records outlive the loss of their header. */
    private ReadHeader() {
        this._writer.Read(UserDataMgr.Instance.UserId);
        if (Persistence.HasUnreadable(FormatArchiveKey(PersistenceKeys.ARCHIVE_INFO))) this._writer.Sign();
    }

    private Decide(text: string) {
        this.ReadHeader();
        const local = this.LocalArchive();
        let cloud: ArchiveRmoteDate | undefined;
        try {
            cloud = ReadRemoteArchive(text);
        } catch (error) {
            LogFailedCheck(text, error);
            if (!local) {
                ArchiveParseError(this.Retry, () => this.OnResetDamaged());
                return;
            }
        }
        Log.Info(`本地存档: ${local !== undefined}, 云存档: ${cloud !== undefined}`);
        const choice = ChooseArchive(local, cloud);
        if (cloud && choice === 'same') Log.Info('远端与本地版本一致');
        if (cloud && choice === 'local') Log.Info('同设备，且本地存档比远端更新。');
        if (choice === 'local') this.OnLocalCover();
        else if (choice === 'same' || !cloud) this.OnLocalArchive();
        else if (choice === 'cloud') this.OnRemoteCover(cloud);
        else this.OnConflict(cloud);
    }

    private OnConflict(cloud: ArchiveRmoteDate) {
        const localDate = ArchiveDataMgr.Instance.Date;
        Log.Info(`存档冲突, 本地: ${localDate}, 远端: ${cloud.Date}`);
        ArchiveDiff(
            cloud.Date,
            localDate,
            () => this.OnRemoteCover(cloud),
            () => this.OnLocalCover(),
        );
    }

    private LocalArchive(): LocalArchive | undefined {
        const header = ArchiveDataMgr.Instance;
        if (!header.HasArchive()) return undefined;
        return {
            Tag: header.Tag,
            Date: header.Date,
            Device: AnySDK.Instance.SDKDevice.GetDeviceId(),
            isDamaged: Persistence.HasUnreadable(`${header.UserId}_`),
        };
    }

    private OnLocalArchive() {
        Log.Info('直接重新加载本地存档');
        if (this.OnReadArchive()) this.Complete();
    }

    private OnLocalCover() {
        Log.Info('使用本地存档覆盖远端');
        if (!this.OnReadArchive()) return;
        this._writer.Sign();
        this.Complete();
        this.SyncRemoteArchive();
    }

    private OnRemoteCover(cloud: ArchiveRmoteDate) {
        // The answer to an old question: another save has been loaded since.
        if (ArchiveDataMgr.Instance.State !== EArchiveState.SYNC_START) return;
        Log.Info('使用远端存档覆盖本地');
        this._writer.Cover(cloud.Info, cloud.Date, cloud.Tag);
        if (this.OnReadArchive()) this.Complete();
    }

    private OnResetArchive() {
        Log.Info('重置存档');
        Persistence.Together(() => {
            ArchiveGroup.Instance.Reset();
            ArchiveGroup.Instance.Write();
            ArchiveDataMgr.Instance.Reset();
        });
        this.SyncRemoteArchive();
    }

    private OnResetDamaged() {
        ArchiveDataMgr.Instance.State = EArchiveState.SYNC_COMPLETED;
        this.OnResetArchive();
        this.Complete();
    }

    private OnReadArchive() {
        const isValid = ArchiveDataMgr.Instance.Valid(UserDataMgr.Instance.UserId);
        if (isValid) ArchiveGroup.Instance.Read();
        else this.OnUserDiffAlert();
        return isValid;
    }

    /** From now on the save is written, and the game may be played. */
    private Complete() {
        this._writer.Mend();
        ArchiveDataMgr.Instance.State = EArchiveState.SYNC_COMPLETED;
        EventSingle.Instance.Dispatch(EventDefine.ARCHIVE_UDPATE);
    }

    private readonly Retry = () => {
        ArchiveDataMgr.Instance.State = EArchiveState.SYNC_UNSTART;
        this.OnRemoteArchive();
    };

    private OnUserDiffAlert() {
        const header = ArchiveDataMgr.Instance;
        Log.Warning(`Archive Error, uid不一致, 登录Uid: ${UserDataMgr.Instance.UserId}, 存档Uid: ${header.UserId}`);
        header.State = EArchiveState.SYNC_UNSTART;
        const retry = () => {
            if (this.Context.Scene.FocusScene === SceneKeys.LoginScene) this.OnRemoteArchive();
            else this.Context.Scene.RunSceneAsync(SceneKeys.LoginScene);
        };
        Ask(StringDefine.ARCHIVE_USER_DIFF.ToLocalString(), [StringDefine.Retry, retry]);
    }

    /** Two windows would write over each other, so the older one stops for good and says so. */
    private OnStored(key: string) {
        if (!this._writer.HasLost(key)) return;
        this.OnDisable();
        this.EndSubscriptions();
        ArchiveDataMgr.Instance.State = EArchiveState.SYNC_UNSTART;
        Ask(StringDefine.ARCHIVE_TAKEN_OVER.ToLocalString(), [StringDefine.ARCHIVE_TAKE_BACK, AppUtils.Restart]);
    }
}

/** Says how much there was to read, never what: a save is the player's own. */
function LogFailedCheck(text: string, error: unknown) {
    const { message, stack } = ToError(error);
    const { Tag } = ArchiveDataMgr.Instance;
    Log.Error(`【存档检查失败】本地：${ArchiveGroup.Instance.Dump().length}, ${Tag}`);
    Log.Error(`【存档检查失败】远端：${text.length}`);
    Log.Error(`【存档检查失败】错误信息：${message}\nstack: ${stack}`);
}
