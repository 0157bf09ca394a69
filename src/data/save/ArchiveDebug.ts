import { Singleton } from '../../core/Singleton';

/** Switches of the developer panel. */
export class ArchiveDebug extends Singleton {
    static get Instance() {
        return Singleton.Of(ArchiveDebug);
    }

    /** Nothing of the save is written. */
    DEBUG_ARCHIVE_UNENABLE = false;
    /** Nothing goes to the cloud. */
    DEBUG_REMOTE_ARCHIVE_UNENABLE = false;
}
