const made = new Map<new () => Singleton, Singleton>();

/**
 * One object of each class, made when it is first asked for.
 *
 *     class ItemDataMgr extends Singleton {
 *         static get Instance() { return Singleton.Of(ItemDataMgr); }
 *     }
 */
export abstract class Singleton {
    static Of<T extends Singleton>(type: new () => T): T {
        let one = made.get(type) as T | undefined;
        if (!one) {
            one = new type();
            made.set(type, one);
        }
        return one;
    }
}

/** Forgets them all: the next run of the program begins with nothing. */
export function ForgetSingletons() {
    made.clear();
}
