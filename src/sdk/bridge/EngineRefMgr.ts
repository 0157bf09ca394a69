import { Singleton } from '../../core/Singleton';

/** The objects that native code may call, by the handles under which it knows them. */
export class EngineRefMgr extends Singleton {
    static get Instance() {
        return Singleton.Of(EngineRefMgr);
    }

    private readonly _lent = new Map<number, object>();
    private _next = 0;

    /** An object that is lent twice has two handles. */
    ref(object: object) {
        this._lent.set(this._next, object);
        return this._next++;
    }

    get(handle: number) {
        return this._lent.get(handle);
    }

    unRef(handle: number) {
        this._lent.delete(handle);
    }
}
