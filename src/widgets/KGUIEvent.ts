/**
 * What a control tells whoever wants to know: one object for each kind of news, owned by the control.
 * A callback stands in the list once; subscribed again, it only changes its owner. Whoever is added or
 * removed while the news goes round is already, or no longer, told.
 *
 *     lock.LockEvent.on(this.OnUnlock, this);
 */
export class KGUIEvent<Args extends unknown[] = []> {
    private readonly _owners = new Map<(...args: Args) => void, unknown>();

    get count() {
        return this._owners.size;
    }

    on<Owner>(callback: (this: Owner, ...args: Args) => void, owner?: Owner) {
        this._owners.set(callback as (...args: Args) => void, owner);
    }

    off(callback: (this: never, ...args: Args) => void) {
        this._owners.delete(callback as (...args: Args) => void);
    }

    /** A callback that throws ends the round, and the control hears of it. */
    dispatch(...args: Args) {
        for (const [callback, owner] of this._owners) callback.apply(owner, args);
    }

    dispose() {
        this._owners.clear();
    }
}
