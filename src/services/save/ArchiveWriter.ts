import { md5 } from '@noble/hashes/legacy.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';
import { StringDefine } from '../../data/StringDefine';
import { ArchiveDataMgr } from '../../data/save/ArchiveDataMgr';
import { ArchiveDebug } from '../../data/save/ArchiveDebug';
import { ArchiveGroup } from '../../data/save/ArchiveGroup';
import { Persistence } from '../../data/save/Persistence';
import { host } from '../../engine/Engine';
import { AppDataMgr } from '../../state/AppDataMgr';
import { ChapterType } from '../../state/ChapterType';
import { CommonBit, CommonBitMgr } from '../../state/CommonBitMgr';
import { GuidanceDataMgr } from '../../state/GuidanceDataMgr';
import { Ask } from '../../view/Ask';

/** Names the window of the game that may write the save: the one that was opened last. */
const WRITER = 'ARCHIVE_WRITER';

function Digest(save: string) {
    return bytesToHex(md5(utf8ToBytes(save)));
}

/** Puts the save on the device, with a digest of all it holds, and finds out when it is no longer whole. */
export class ArchiveWriter {
    private _name = '';
    private _hasToldOfRefusal = false;
    /** Whether the save that was read is a mixture of which something is lost. */
    private _isMixed = false;

    /** From now on this window writes, and every older one stops. */
    Claim() {
        this._name = `${host.clock.Now} ${host.clock.Random()}`;
        Persistence.Write(WRITER, this._name);
    }

    /** Whether that change of the store says that another window has taken over. */
    HasLost(key: string) {
        return key === WRITER && Persistence.Read(WRITER, this._name) !== this._name;
    }

    /** Stores what has changed. */
    Write() {
        if (ArchiveDebug.Instance.DEBUG_ARCHIVE_UNENABLE) return;
        Persistence.Together(() => {
            if (ArchiveGroup.Instance.Write()) this.Sign();
        });
        if (Persistence.HasRefused) this.TellOfRefusal();
    }

    /** Gives the save its date and the digest of all it holds. */
    Sign() {
        ArchiveDataMgr.Instance.Save(Digest(ArchiveGroup.Instance.Dump()));
    }

    /** Takes over another save, under the digest that its owner knows it by. */
    Cover(save: string, date: number, tag: string) {
        Persistence.Together(() => {
            ArchiveGroup.Instance.Cover(save);
            ArchiveDataMgr.Instance.Cover(date, tag, Digest(ArchiveGroup.Instance.DumpOfStored()));
        });
    }

    /** Reads that user's records. What is not as it was signed gives way to its copy. */
    Read(userId: string) {
        const header = ArchiveDataMgr.Instance;
        header.Read(userId);
        const isWhole = () => header.Sum === '' || header.Sum === Digest(ArchiveGroup.Instance.DumpOfStored());
        if (!isWhole()) Persistence.TakeCopy();
        this._isMixed = !isWhole();
        ArchiveGroup.Instance.Read();
    }

    /** Who plays on with a mixture stands before the wall with empty hands and free to go: from there it goes on. */
    Mend() {
        const place = AppDataMgr.Instance;
        // Without its tutorials, which end in the first chapter, a game has neither phone nor map.
        if (place.CurrentChapter > ChapterType.Chapter1) GuidanceDataMgr.Instance.Complete();
        if (!this._isMixed) return;
        this._isMixed = false;
        place.Nears = [];
        place.BackTipId = 0;
        place.MapClickTip = 0;
        place.FreeMap();
        CommonBitMgr.Instance.UnLock(CommonBit.ALL).Clean();
    }

    /** Once in a run: the player may go on, or make room first. */
    private TellOfRefusal() {
        if (this._hasToldOfRefusal) return;
        this._hasToldOfRefusal = true;
        Ask(StringDefine.ARCHIVE_REFUSED.ToLocalString(), [StringDefine.ARCHIVE_PLAY_ON, () => {}]);
    }
}
