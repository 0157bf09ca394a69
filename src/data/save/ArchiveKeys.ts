import { ArchiveDataMgr } from './ArchiveDataMgr';
import type { ArchiveDump } from './IArchive';
import { Persistence } from './Persistence';

/** The key as the loaded archive's user has it: "u1_APP_INFO". */
export function FormatArchiveKey(key: string) {
    const { UserId } = ArchiveDataMgr.Instance;
    if (!UserId) throw new Error(`No archive is loaded, so nobody owns ${key}`);
    return `${UserId}_${key}`;
}

/** Adds what the user has stored under the key to a dump, or else the default, which is not stored by this. */
export function DumpStored(dump: ArchiveDump, key: string, fallback: unknown) {
    const stored = FormatArchiveKey(key);
    dump[key] = Persistence.Has(stored) ? Persistence.Read(stored, fallback) : fallback;
}

/** Stores what the dump holds under the key, if it holds anything. */
export function CoverStored(dump: Readonly<ArchiveDump>, key: string) {
    if (dump[key]) Persistence.Write(FormatArchiveKey(key), dump[key]);
}
