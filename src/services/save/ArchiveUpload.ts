import { EventDefine } from '../../core/events/EventDefine';
import { EventSingle } from '../../core/events/EventSingle';
import { Log } from '../../core/Log';
import { StringDefine } from '../../data/StringDefine';
import { ArchiveDataMgr, EArchiveState } from '../../data/save/ArchiveDataMgr';
import { ArchiveGroup } from '../../data/save/ArchiveGroup';
import { AnySDK } from '../../platform/AnySDK';
import { AppDataMgr } from '../../state/AppDataMgr';
import { Ask } from '../../view/Ask';
import type { UIProxy } from '../../view/UIProxy';
import type { ArchiveRmoteDate } from './ArchiveRmoteDate';

/**
 * Sends the save to the player's cloud storage, one copy at a time. Who asks meanwhile gets one more upload at the end,
 * if the save has changed; `ARCHIVE_SAVE_COMPLETED` comes after the last.
 */
export class ArchiveUpload {
    private _isAskedAgain = false;
    /** The save that the cloud has. */
    private _sentTag?: string;

    constructor(private readonly _ui: UIProxy) {}

    Start() {
        if (ArchiveDataMgr.Instance.Sync2Remote) this._isAskedAgain = true;
        else this.Send();
    }

    /** While the player plays on: they are not held up, and hear nothing when it fails. */
    StartQuietly() {
        const { Sync2Remote, Tag } = ArchiveDataMgr.Instance;
        if (!Sync2Remote && Tag !== this._sentTag) this.Send(true);
    }

    private Send(isQuiet = false) {
        const header = ArchiveDataMgr.Instance;
        this._isAskedAgain = false;
        // Between two saves, as after a failed upload and a sign-out, there is nothing to send. What a later version has
        // saved is better known there than here.
        if (header.State !== EArchiveState.SYNC_COMPLETED || AppDataMgr.Instance.IsOfLaterVersion) {
            this.End();
            return;
        }
        const record: ArchiveRmoteDate = {
            Tag: header.Tag,
            Date: header.Date,
            Device: AnySDK.Instance.SDKDevice.GetDeviceId(),
            Info: ArchiveGroup.Instance.Dump(),
        };
        Log.Info(`开始同步远端存档: ${record.Date}`);
        const saving = AnySDK.Instance.SDKStorage.SaveData(header.UserId, JSON.stringify(record));
        header.Sync2Remote = true;
        if (!isQuiet) this._ui.BlockWhile(saving);
        saving.On(() => {
            if (saving.Error && isQuiet && !this._isAskedAgain) this.End();
            else if (saving.Error) this.OnFailed(saving.Error);
            else this.OnSent(record.Tag);
        });
    }

    private OnSent(tag: string) {
        Log.Info('同步远端存档成功');
        this._sentTag = tag;
        if (this._isAskedAgain && ArchiveDataMgr.Instance.Tag !== tag) this.Send();
        else this.End();
    }

    /** Counts as under way until the player has decided, so that nobody asks the same again. */
    private OnFailed(error: Error) {
        Log.Error(`同步远端存档失败: ${error}`);
        Ask(
            StringDefine.ARCHIVE_REMOTE_SAVE_ERROR.ToLocalString(),
            [StringDefine.STRING_5, () => this.End()],
            [StringDefine.STRING_4, () => this.Send()],
        );
    }

    private End() {
        ArchiveDataMgr.Instance.Sync2Remote = false;
        EventSingle.Instance.Dispatch(EventDefine.ARCHIVE_SAVE_COMPLETED);
    }
}
