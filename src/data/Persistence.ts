import { Log, LogError } from '../core/Log';
import { Singleton } from '../core/Singleton';
import { host } from '../engine/Engine';
import { KindOf, type OfKind, ParseJson } from './Kind';

/** Where the keys written so far are listed, so that all of them can be cleared; never listed itself. */
const REGISTRY = 'LOCAL_PERSISTENCE_KEYS';

/** The one gateway to the texts that outlive the program. Every value is stored as JSON. */
export class Persistence extends Singleton {
    private static get _instance() {
        return Singleton.Of(Persistence);
    }

    private _refused = false;
    /** The keys whose stored texts proved useless in this run. */
    private readonly _unreadable = new Set<string>();

    /**
     * What is stored under the key, if it is of the default's kind; the default '{}' asks for the text of a record.
     * Otherwise the default, which is stored if nothing was there and it says something (not 0, false or '').
     */
    static Read<T>(key: string, fallback: T): OfKind<T> {
        const text = host.store.Get(key);
        if (text) {
            const value = ParseJson(text);
            if (IsLike(fallback, value)) return value as OfKind<T>;
            Persistence._instance.Distrust(key, text);
        } else if (fallback) {
            Persistence.Write(key, fallback);
        }
        return fallback as OfKind<T>;
    }

    /** Whether something under these keys could not be read, and nothing has been written over it since. */
    static HasUnreadable(prefix: string) {
        return [...Persistence._instance._unreadable].some((key) => key.startsWith(prefix));
    }

    static Write(key: string, value: unknown) {
        if (!key) return;
        Persistence._instance.KeepUnreadable(key);
        Persistence._instance.Store(key, value);
        const keys = ReadRegistry();
        if (!keys.includes(key)) Persistence._instance.Store(REGISTRY, [...keys, key]);
    }

    static Delete(key: string) {
        Persistence._instance.KeepUnreadable(key);
        Persistence._instance.Remove(key);
        const keys = ReadRegistry();
        if (keys.includes(key)) {
            Persistence._instance.Store(
                REGISTRY,
                keys.filter((other) => other !== key),
            );
        }
    }

    /** Removes all that was ever written here, and nothing else. */
    static Clear() {
        if (!host.store.Get(REGISTRY)) return;
        for (const key of ReadRegistry()) Persistence._instance.Remove(key);
        Persistence._instance.Store(REGISTRY, []);
    }

    private Distrust(key: string, text: string) {
        if (!this._unreadable.has(key)) Log.Error(`What is stored as ${key} is damaged, ${text.length} characters`);
        this._unreadable.add(key);
    }

    /** Somebody may still rescue a damaged save by hand, so it moves aside for whatever is written over it. */
    private KeepUnreadable(key: string) {
        const text = this._unreadable.delete(key) && host.store.Get(key);
        if (text) Persistence.Write(`${key}_UNREADABLE`, text);
    }

    private Store(key: string, value: unknown) {
        this.Guard(key, () => host.store.Set(key, JSON.stringify(value)));
    }

    private Remove(key: string) {
        this.Guard(key, () => host.store.Remove(key));
    }

    /** A full or forbidden store refuses every second anew; saying so once is enough. */
    private Guard(key: string, change: () => void) {
        try {
            change();
        } catch (error) {
            if (!this._refused) LogError(`Nothing can be saved, ${key}`, error);
            this._refused = true;
        }
    }
}

function ReadRegistry(): string[] {
    const keys = ParseJson(host.store.Get(REGISTRY) || '[]');
    return Array.isArray(keys) ? keys.filter((key) => typeof key === 'string') : [];
}

function IsLike(fallback: unknown, value: unknown) {
    if (KindOf(value) !== KindOf(fallback)) return false;
    return fallback !== '{}' || KindOf(ParseJson(String(value))) === 'record';
}
