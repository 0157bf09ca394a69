import { DataSingleton } from '../core/DataSingleton';

/** Keeper of something that is saved. Who shows any of it draws anew when `Changes` has grown. */
export abstract class SavedData extends DataSingleton {
    static Changes = 0;
    private _dirty = false;

    /** Whether it waits to be written. */
    get Dirty() {
        return this._dirty;
    }

    set Dirty(isDirty: boolean) {
        this._dirty = isDirty;
        if (isDirty) SavedData.Changes++;
    }
}
