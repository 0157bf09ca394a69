import { Log, LogError } from '../core/Log';
import { Singleton } from '../core/Singleton';
import { host } from '../engine/Engine';
import { KindOf, type OfKind } from './Kind';

/** Where the keys written so far are listed, so that all of them can be cleared; never listed itself. */
const REGISTRY = 'LOCAL_PERSISTENCE_KEYS';

/** The one gateway to the texts that outlive the program. Every value is stored as JSON. */
export class Persistence extends Singleton {
    private static get _instance() {
        return Singleton.Of(Persistence);
    }

    private _refused = false;

    /**
     * What is stored under the key, if it is of the default's kind. Otherwise the default, which is stored,
     * unless nothing was there and the default says nothing either (0, false, the empty text).
     */
    static Read<T>(key: string, fallback: T): OfKind<T> {
        const text = host.store.Get(key);
        if (text) {
            const value = Parse(key, text);
            if (KindOf(value) === KindOf(fallback)) return value as OfKind<T>;
            Log.Error(`The setting ${key} is damaged, its default takes its place`);
        }
        if (text || fallback) Persistence.Write(key, fallback);
        return fallback as OfKind<T>;
    }

    static Write(key: string, value: unknown) {
        if (!key) return;
        Persistence._instance.Store(key, value);
        const keys = ReadRegistry();
        if (!keys.includes(key)) Persistence._instance.Store(REGISTRY, [...keys, key]);
    }

    static Delete(key: string) {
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
    const keys = Parse(REGISTRY, host.store.Get(REGISTRY) || '[]');
    return Array.isArray(keys) ? keys.filter((key) => typeof key === 'string') : [];
}

function Parse(key: string, text: string): unknown {
    try {
        return JSON.parse(text);
    } catch (error) {
        LogError(`The stored text of ${key}`, error);
        return undefined;
    }
}
