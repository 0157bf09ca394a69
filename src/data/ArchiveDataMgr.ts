import { Singleton } from '../core/Singleton';

/** The header of the loaded archive. */
export class ArchiveDataMgr extends Singleton {
    static get Instance() {
        return Singleton.Of(ArchiveDataMgr);
    }

    /** Whose archive it is; empty while none is loaded. */
    UserId = '';
}
