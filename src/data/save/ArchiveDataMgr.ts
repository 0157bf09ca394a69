import { DataSingleton } from '../../core/DataSingleton';
import { Singleton } from '../../core/Singleton';
import { TimerMgr } from '../../core/time/TimerMgr';
import { CopyDeclared } from './ArchiveUtils';
import { Persistence } from './Persistence';
import { PersistenceKeys } from './PersistenceKeys';

/** How far the save has been compared with its copy in the cloud; only a completed one is written. */
export enum EArchiveState {
    SYNC_UNSTART = 0,
    SYNC_START = 1,
    SYNC_COMPLETED = 2,
}

/** The header of the loaded archive: whose it is, when it last changed and a digest of what it holds. */
export class ArchiveDataMgr extends DataSingleton {
    static get Instance() {
        return Singleton.Of(ArchiveDataMgr);
    }

    // These fields, in this order, are the stored header.
    private _date = 0;
    private _tag = '';
    private _userId = '';
    private _state?: EArchiveState = undefined;
    private _sync2Remote = false;
    /** The digest of what this device has stored; a copy from the cloud keeps the tag of the device that made it. */
    private _sum = '';

    /** Server time in milliseconds. */
    get Date() {
        return this._date;
    }

    get Tag() {
        return this._tag;
    }

    /** Empty for a save that was never signed. */
    get Sum() {
        return this._sum || this._tag;
    }

    /** Empty while no archive is loaded. */
    get UserId() {
        return this._userId;
    }

    get State() {
        return this._state ?? EArchiveState.SYNC_UNSTART;
    }

    set State(state: EArchiveState) {
        this._state = state;
    }

    /** Whether a copy is on its way to the cloud. */
    get Sync2Remote() {
        return this._sync2Remote;
    }

    set Sync2Remote(isSending: boolean) {
        this._sync2Remote = isSending;
    }

    /** False for a new game of which nothing has been written yet. */
    HasArchive() {
        return this._date > 0 && this._tag !== '';
    }

    Valid(userId: string) {
        return userId !== '' && userId === this._userId;
    }

    Read(userId: string) {
        this._date = 0;
        this._tag = '';
        this._sum = '';
        this._userId = userId;
        Persistence.OpenSave(`${userId}_`);
        const { _date, _tag, _sum } = Persistence.Read(this.Key, { _date: 0, _tag: '', _userId: userId });
        CopyDeclared({ _date, _tag, _sum }, this);
    }

    /** The archive holds what `tag` is the digest of, from now on; also on a device whose clock stands before 1970. */
    Save(tag: string) {
        this.Cover(Math.max(1, TimerMgr.Instance.GetNowTime()), tag || this._tag);
    }

    /** `sum`: what is stored here, where that differs from what `tag` is the digest of. */
    Cover(date: number, tag: string, sum = tag) {
        this._date = date;
        this._tag = tag;
        this._sum = sum;
        Persistence.Write(this.Key, this);
    }

    Reset() {
        this.Cover(0, '');
    }

    /** Forgets the header; the store keeps it. */
    Dispose() {
        this._date = 0;
        this._tag = '';
        this._sum = '';
        this._userId = '';
        this._state = EArchiveState.SYNC_UNSTART;
    }

    private get Key() {
        return `${this._userId}_${PersistenceKeys.ARCHIVE_INFO}`;
    }
}
