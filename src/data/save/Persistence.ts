import { Log } from '../../core/Log';
import { Singleton } from '../../core/Singleton';
import { KindOf, type OfKind, ParseJson } from './Kind';
import { SafeStore } from './SafeStore';

/** Where the keys written so far are listed, so that all of them can be cleared; never listed itself. */
const REGISTRY = 'LOCAL_PERSISTENCE_KEYS';

/** The one gateway to the texts that outlive the program. Every value is stored as JSON. */
export class Persistence extends Singleton {
    private static get _instance() {
        return Singleton.Of(Persistence);
    }

    private readonly _texts = SafeStore.Instance;
    /** The keys whose stored texts proved useless in this run. */
    private readonly _unreadable = new Set<string>();

    /**
     * What is stored under the key, if it is of the default's kind; the default '{}' asks for the text of a record.
     * Otherwise the default, which is stored if nothing was there and it says something (not 0, false or '').
     */
    static Read<T>(key: string, fallback: T): OfKind<T> {
        const { _texts: texts } = Persistence._instance;
        const text = texts.Get(key);
        const value = ParseJson(text ?? '');
        if (text && IsLike(fallback, value)) {
            texts.Trust(key, text);
            return value as OfKind<T>;
        }
        const copy = texts.GetCopy(key) ?? '';
        const copied = ParseJson(copy);
        if (IsLike(fallback, copied)) {
            Log.Error(`What is stored as ${key} is lost or damaged; its copy takes its place`);
            texts.Set(key, copy);
            return copied as OfKind<T>;
        }
        if (text) Persistence._instance.Distrust(key, text);
        else if (fallback) Persistence.Write(key, fallback);
        return fallback as OfKind<T>;
    }

    /**
     * As `Read`, for what belongs to no save: a useless text gives way to the default at once, while one in a save
     * has to stay until the save is compared with its copy in the cloud.
     */
    static ReadSetting<T>(key: string, fallback: T): OfKind<T> {
        const value = Persistence.Read(key, fallback);
        if (Persistence._instance._unreadable.has(key)) Persistence.Write(key, fallback);
        return value;
    }

    /** Whether anything is stored under the key, or in the save's copy. */
    static Has(key: string) {
        const { _texts: texts } = Persistence._instance;
        return !!(texts.Get(key) || texts.GetCopy(key));
    }

    /** Puts the open save back as its copy has it. */
    static TakeCopy() {
        Persistence._instance._texts.TakeCopy();
    }

    /** Whether the store has refused to write, being full or forbidden. */
    static get HasRefused() {
        return Persistence._instance._texts.HasRefused;
    }

    /** Whether something under these keys could not be read, and nothing has been written over it since. */
    static HasUnreadable(prefix: string) {
        return [...Persistence._instance._unreadable].some((key) => key.startsWith(prefix));
    }

    /**
     * From now on the keys with this prefix are a save: a text of it that is lost or damaged is made up for, and what
     * is written `Together` is stored as a whole or not at all.
     */
    static OpenSave(prefix: string) {
        Persistence._instance._texts.Open(prefix);
        Persistence._instance.Keys = [...new Set([...Persistence._instance.Keys, ...SafeStore.CopyKeys(prefix)])];
    }

    static Together(write: () => void) {
        Persistence._instance._texts.Together(write);
    }

    static Write(key: string, value: unknown) {
        if (!key) return;
        Persistence._instance.KeepUnreadable(key);
        Persistence._instance.Store(key, JSON.stringify(value));
        const keys = Persistence._instance.Keys;
        if (!keys.includes(key)) Persistence._instance.Keys = [...keys, key];
    }

    static Delete(key: string) {
        Persistence._instance.KeepUnreadable(key);
        Persistence._instance.Store(key, '');
        const keys = Persistence._instance.Keys;
        if (keys.includes(key)) Persistence._instance.Keys = keys.filter((other) => other !== key);
    }

    /** Removes all that was ever written here, and nothing else. */
    static Clear() {
        if (!Persistence._instance._texts.Get(REGISTRY)) return;
        Persistence._instance._texts.Open('');
        for (const key of Persistence._instance.Keys) Persistence._instance.Store(key, '');
        Persistence._instance.Keys = [];
    }

    private get Keys(): readonly string[] {
        const keys = ParseJson(this._texts.Get(REGISTRY) || '[]');
        return Array.isArray(keys) ? keys.filter((key) => typeof key === 'string') : [];
    }

    private set Keys(keys: readonly string[]) {
        this.Store(REGISTRY, JSON.stringify(keys));
    }

    private Distrust(key: string, text: string) {
        if (!this._unreadable.has(key)) Log.Error(`What is stored as ${key} is damaged, ${text.length} characters`);
        this._unreadable.add(key);
    }

    /** Somebody may still rescue a damaged save by hand, so it moves aside for whatever is written over it. */
    private KeepUnreadable(key: string) {
        const text = this._unreadable.has(key) && this._texts.Get(key);
        if (text) Persistence.Write(`${key}_UNREADABLE`, text);
    }

    /** An empty text removes the key. */
    private Store(key: string, text: string) {
        this._unreadable.delete(key);
        this._texts.Set(key, text);
    }
}

function IsLike(fallback: unknown, value: unknown) {
    if (KindOf(value) !== KindOf(fallback)) return false;
    return fallback !== '{}' || KindOf(ParseJson(String(value))) === 'record';
}
