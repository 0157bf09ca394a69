import { CallHooks } from '../../core/Hooks';
import { Singleton } from '../../core/Singleton';
import { CoverStored, DumpStored, FormatArchiveKey } from './ArchiveKeys';
import type { ArchiveDump, IArchive } from './IArchive';
import { ParseJson } from './Kind';
import { Persistence } from './Persistence';

/** Lists the records that a later version has left in this save. */
const LATER = 'ARCHIVE_LATER';

/** The save's own keys are no records. */
function IsRecordName(key: string) {
    return /^[A-Z][A-Z\d_]*$/.test(key) && !/^(ARCHIVE|SAVE)_/.test(key);
}

/**
 * All that makes up the player's save. A member that fails is logged, and the others go on. The order in which they
 * join is that of the dump, and so part of its digest.
 */
export class ArchiveGroup extends Singleton {
    static get Instance() {
        return Singleton.Of(ArchiveGroup);
    }

    private _members: IArchive[] = [];

    Add(archive: IArchive) {
        this._members.push(archive);
    }

    Clear() {
        this._members = [];
    }

    /** Fills every member from the store, whatever it held before. */
    Read() {
        this.Dispose();
        Persistence.Together(() => CallHooks(this._members, 'Read'));
    }

    /** Stores the members that have changed; false when none has. */
    Write() {
        const changed = this._members.filter((member) => member.Dirty);
        for (const member of changed) member.Dirty = false;
        CallHooks(changed, 'Write');
        return changed.length > 0;
    }

    Dump() {
        return JSON.stringify(this.Stored());
    }

    /** As `Dump`, without what was never stored: a record that an earlier version did not have is no part of its save. */
    DumpOfStored() {
        const stored = Object.entries(this.Stored()).filter(([key]) => Persistence.Has(FormatArchiveKey(key)));
        return JSON.stringify(Object.fromEntries(stored));
    }

    /**
     * Stores another save in place of this one; what it lacks gets its default, so that two saves never mix. Records of
     * which only a later version knows are kept for it.
     */
    Cover(text: string) {
        const dump = ParseJson(text) as ArchiveDump;
        const known = Object.keys(this.Stored());
        for (const key of known) Persistence.Delete(FormatArchiveKey(key));
        CallHooks(this._members, 'Cover', dump);
        const later = Object.keys(dump).filter((key) => IsRecordName(key) && !Persistence.Has(FormatArchiveKey(key)));
        for (const key of later) CoverStored(dump, key);
        Persistence.Write(FormatArchiveKey(LATER), later);
    }

    /** A new game, which the next `Write` stores. */
    Reset() {
        CallHooks(this._members, 'Reset');
        for (const key of this.Later) Persistence.Delete(FormatArchiveKey(key));
        Persistence.Delete(FormatArchiveKey(LATER));
        for (const member of this._members) member.Dirty = true;
    }

    /** Forgets what was loaded; the store keeps it. */
    Dispose() {
        CallHooks(this._members, 'Reset');
        for (const member of this._members) member.Dirty = false;
    }

    private Stored() {
        const dump: ArchiveDump = {};
        CallHooks(this._members, 'Dump', dump);
        for (const key of this.Later) if (!(key in dump)) DumpStored(dump, key, '{}');
        return dump;
    }

    private get Later() {
        const names = Persistence.Has(FormatArchiveKey(LATER)) ? Persistence.Read(FormatArchiveKey(LATER), ['']) : [];
        return names.filter((name): name is string => typeof name === 'string' && IsRecordName(name));
    }
}
