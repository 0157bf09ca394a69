import { Singleton } from '../core/Singleton';
import { CoverStored, DumpStored, FormatArchiveKey } from '../data/save/ArchiveKeys';
import type { ArchiveDump, IArchive } from '../data/save/IArchive';
import { LikeSample } from '../data/save/LikeSample';
import { Persistence } from '../data/save/Persistence';
import { PersistenceKeys } from '../data/save/PersistenceKeys';
import { SavedData } from './SavedData';

const { STORY_INFO, STORY_OPTION_INFO } = PersistenceKeys;

/** Which dialogues the player has heard to their ends, and what was answered in them. The phone's notepad tells them again. */
export class StoryDataMgr extends SavedData implements IArchive {
    static get Instance() {
        return Singleton.Of(StoryDataMgr);
    }

    private _records: readonly string[] = [];
    /** The chosen option by the id of the row that asked. */
    private _options = new Map<number, number>();

    /** The keys of the dialogues, in the order in which they were first heard. */
    get Records() {
        return this._records;
    }

    get StoryArchiveKey() {
        return FormatArchiveKey(STORY_INFO);
    }

    get StroyOptionArchiveKey() {
        return FormatArchiveKey(STORY_OPTION_INFO);
    }

    WatchStoryGroup(key: string) {
        if (this.HasWatch(key)) return;
        this._records = [...this._records, key];
        this.Dirty = true;
    }

    /** `key`: a whole story's number, or a part's key: `HasWatch(StoryDefine.STORY_1_2.Key)`. */
    HasWatch(key: string | number) {
        return this._records.includes(String(key));
    }

    SetOption(row: number, option: number) {
        this._options.set(row, option);
        this.Dirty = true;
    }

    GetCacheOptions(row: number) {
        return this._options.get(row);
    }

    Reset() {
        this._records = [];
        this._options.clear();
        this.Dirty = false;
    }

    Read() {
        const records = LikeSample(Persistence.Read(this.StoryArchiveKey, []), ['']);
        const options = Object.entries(Persistence.Read(this.StroyOptionArchiveKey, {}));
        this._records = [...new Set(records)];
        this._options = new Map(
            options.flatMap(([row, option]) => (typeof option === 'number' ? [[Number(row), option]] : [])),
        );
    }

    Write() {
        Persistence.Write(this.StoryArchiveKey, this._records);
        Persistence.Write(this.StroyOptionArchiveKey, Object.fromEntries(this._options));
    }

    Dump(dump: ArchiveDump) {
        DumpStored(dump, STORY_INFO, []);
        DumpStored(dump, STORY_OPTION_INFO, {});
    }

    Cover(dump: Readonly<ArchiveDump>) {
        CoverStored(dump, STORY_INFO);
        CoverStored(dump, STORY_OPTION_INFO);
    }
}
