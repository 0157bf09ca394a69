import { EventDefine } from '../core/events/EventDefine';
import { Singleton } from '../core/Singleton';
import { CoverStored, DumpStored, FormatArchiveKey } from '../data/save/ArchiveKeys';
import type { ArchiveDump } from '../data/save/IArchive';
import { Persistence } from '../data/save/Persistence';
import { PersistenceKeys } from '../data/save/PersistenceKeys';
import { C2Progress } from './C2Progress';
import { ChapterDataMgr } from './ChapterDataMgr';

const { CHAPTER2_BAKE_MAT, CHAPTER2_INFO } = PersistenceKeys;

/** The chapter's record, and beside it what lies in the mixing bowl. */
export class C2DataMgr extends ChapterDataMgr<C2Progress> {
    static get Instance() {
        return Singleton.Of(C2DataMgr);
    }

    private _mats = new Map<number, number>();

    constructor() {
        super(CHAPTER2_INFO, EventDefine.C2_PROGRESS_CHANGED, C2Progress);
    }

    /** Grams, or pieces, by the ingredient's item. */
    get CurrentMat(): ReadonlyMap<number, number> {
        return this._mats;
    }

    SetCurrentMat(item: number, amount: number) {
        this._mats.set(item, amount);
        this.Dirty = true;
    }

    ClearCurrentMat() {
        this._mats.clear();
        this.Dirty = true;
    }

    override Read() {
        super.Read();
        const stored = Object.entries(Persistence.Read(FormatArchiveKey(CHAPTER2_BAKE_MAT), {}));
        this._mats = new Map(stored.flatMap(([item, amount]) => (typeof amount === 'number' ? [[+item, amount]] : [])));
    }

    override Write() {
        super.Write();
        Persistence.Write(FormatArchiveKey(CHAPTER2_BAKE_MAT), Object.fromEntries(this._mats));
    }

    override Dump(dump: ArchiveDump) {
        super.Dump(dump);
        DumpStored(dump, CHAPTER2_BAKE_MAT, {});
    }

    override Cover(dump: Readonly<ArchiveDump>) {
        super.Cover(dump);
        CoverStored(dump, CHAPTER2_BAKE_MAT);
    }

    override Reset() {
        super.Reset();
        this._mats.clear();
    }
}
