import { DataSingleton } from '../core/DataSingleton';
import { Singleton } from '../core/Singleton';
import { Persistence } from '../data/save/Persistence';
import { PersistenceKeys } from '../data/save/PersistenceKeys';

/** Who plays, and who has ever played on this device. */
export class UserDataMgr extends DataSingleton {
    /** The player before anybody has signed in. */
    static readonly DEFAULT_USER = 'DEFAULT_USER';

    static get Instance() {
        return Singleton.Of(UserDataMgr);
    }

    private _userId: string = UserDataMgr.DEFAULT_USER;
    private _known = new Set<string>();

    override OnLoadAsync() {
        this._known = new Set(
            Persistence.ReadSetting(PersistenceKeys.USER_INFO, []).filter((id) => typeof id === 'string'),
        );
    }

    /** Empty after a sign-out. */
    get UserId() {
        return this._userId;
    }

    set UserId(id: string) {
        if (id === this._userId) return;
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
}
