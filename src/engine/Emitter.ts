interface Listener {
    run: unknown;
    owner: unknown;
    capture: boolean;
    gone: boolean;
}

/**
 * Named events, heard in the order of subscription. A listener may remove itself or others,
 * add new ones (heard from the next event on) and raise the same event again.
 */
export class Emitter<Events extends { [Name in keyof Events]: unknown[] }> {
    private readonly _listeners = new Map<keyof Events, Listener[]>();

    /** `owner` is the listener's `this`, and the name under which `OffOwner` ends all that it hears. */
    On<Name extends keyof Events>(
        name: Name,
        run: (...values: Events[Name]) => void,
        owner?: unknown,
        capture = false,
    ) {
        const listeners = this._listeners.get(name) ?? [];
        if (listeners.some((one) => one.run === run && one.owner === owner && one.capture === capture)) return;
        this._listeners.set(name, [...listeners, { run, owner, capture, gone: false }]);
    }

    Off<Name extends keyof Events>(name: Name, run: (...values: Events[Name]) => void, owner?: unknown) {
        this.Remove(name, (one) => one.run === run && one.owner === owner);
    }

    OffOwner(owner: unknown) {
        for (const name of this._listeners.keys()) this.Remove(name, (one) => one.owner === owner);
    }

    OffAll() {
        for (const name of this._listeners.keys()) this.Remove(name, () => true);
    }

    Hears(name: keyof Events) {
        return (this._listeners.get(name)?.length ?? 0) > 0;
    }

    Emit<Name extends keyof Events>(name: Name, ...values: Events[Name]) {
        this.Dispatch(name, false, values);
    }

    /** Raises the event for the listeners of one kind only: those that capture, or the others. */
    protected Dispatch<Name extends keyof Events>(name: Name, capture: boolean, values: Events[Name]) {
        for (const listener of this._listeners.get(name) ?? []) {
            if (listener.gone || listener.capture !== capture) continue;
            try {
                (listener.run as (...values: Events[Name]) => void).apply(listener.owner, values);
            } catch (error) {
                console.error(`${String(name)}:`, error);
            }
        }
    }

    private Remove(name: keyof Events, matches: (listener: Listener) => boolean) {
        const kept = (this._listeners.get(name) ?? []).filter((listener) => {
            listener.gone ||= matches(listener);
            return !listener.gone;
        });
        if (kept.length) this._listeners.set(name, kept);
        else this._listeners.delete(name);
    }
}
