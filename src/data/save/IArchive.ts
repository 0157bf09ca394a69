/** A whole save: the stored value of each record by its bare key, "APP_INFO". */
export type ArchiveDump = Record<string, unknown>;

/**
 * Data that is part of the player's save. It only changes its fields and sets `Dirty`; within a second it is written.
 * It must have joined the `ArchiveGroup`.
 */
export interface IArchive {
    Dirty: boolean;
    /** Fills all fields from the store; what it lacks takes its default, also where `Reset` would spare it. */
    Read(): void;
    Write(): void;
    /** Adds what the store holds, not what the fields do: `DumpStored` does it for one key. */
    Dump(dump: ArchiveDump): void;
    /** Stores what the dump holds; the fields are read afterwards: `CoverStored` does it for one key. */
    Cover(dump: Readonly<ArchiveDump>): void;
    /** Gives the fields a new game's values. */
    Reset(): void;
}
