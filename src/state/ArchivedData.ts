import { CoverStored, DumpStored, FormatArchiveKey } from '../data/save/ArchiveKeys';
import type { ArchiveDump, IArchive } from '../data/save/IArchive';
import type { OfKind } from '../data/save/Kind';
import { Persistence } from '../data/save/Persistence';
import { SavedData } from './SavedData';

/** Keeper of one part of the player's save, stored under one key. */
export abstract class ArchivedData<Stored> extends SavedData implements IArchive {
    /** `nothing` is what a player without a save has stored. */
    constructor(
        private readonly _key: string,
        private readonly _nothing: Stored,
    ) {
        super();
    }

    get ArchiveKey() {
        return FormatArchiveKey(this._key);
    }

    Read() {
        this.Load(Persistence.Read(this.ArchiveKey, this._nothing));
    }

    Write() {
        Persistence.Write(this.ArchiveKey, this.Save());
    }

    Dump(dump: ArchiveDump) {
        DumpStored(dump, this._key, this._nothing);
    }

    Cover(dump: Readonly<ArchiveDump>) {
        CoverStored(dump, this._key);
    }

    abstract Reset(): void;
    /** Takes over what was stored, and nothing of what was there before. */
    protected abstract Load(stored: OfKind<Stored>): void;
    protected abstract Save(): Stored;
}
