import { CallHooks } from '../core/Hooks';
import { Singleton } from '../core/Singleton';
import { FormatArchiveKey } from './ArchiveKeys';
import type { ArchiveDump, IArchive } from './IArchive';
import { ParseJson } from './Kind';
import { Persistence } from './Persistence';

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

    /** Stores another save in place of this one; what it lacks gets its default, so that two saves never mix. */
    Cover(text: string) {
        const dump = ParseJson(text);
        for (const key of Object.keys(this.Stored())) Persistence.Delete(FormatArchiveKey(key));
        CallHooks(this._members, 'Cover', dump as ArchiveDump);
    }

    /** A new game, which the next `Write` stores. */
    Reset() {
        CallHooks(this._members, 'Reset');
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
        return dump;
    }
}
