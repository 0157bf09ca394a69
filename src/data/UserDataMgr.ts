import { DataSingleton } from '../core/DataSingleton';
import { Singleton } from '../core/Singleton';
import { host } from '../engine/Engine';
import { ParseJson } from './Kind';
import { Persistence } from './Persistence';
import { PersistenceKeys } from './PersistenceKeys';

/** Who plays, and everybody who ever signed in on this device. */
export class UserDataMgr extends DataSingleton {
    static readonly DEFAULT_USER = 'DEFAULT_USER';

    static get Instance() {
        return Singleton.Of(UserDataMgr);
    }

    private _userId = UserDataMgr.DEFAULT_USER;
    private readonly _known = new Set<string>();

    /** Empty while nobody is signed in any more. */
    get UserId() {
        return this._userId;
    }

    set UserId(id: string) {
        this._userId = id;
        if (this._known.has(id)) return;
        this._known.add(id);
        Persistence.Write(PersistenceKeys.USER_INFO, [...this._known]);
    }

    ClearUserId() {
        this._userId = '';
    }

    HasLogined(id: string) {
        return this._known.has(id);
    }

    override OnLoadAsync() {
        this._known.clear();
        // A single user may be stored as a text instead of a list.
        const stored = [ParseJson(host.store.Get(PersistenceKeys.USER_INFO) ?? '[]')].flat();
        for (const id of stored) if (typeof id === 'string') this._known.add(id);
    }
}
