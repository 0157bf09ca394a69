import { LogError } from '../../core/Log';
import { Singleton } from '../../core/Singleton';
import { host } from '../../engine/Engine';
import { KindOf, ParseJson } from './Kind';

/** What is added to a save's prefix: all its texts as one, and the number of the last one that was stored to its end. */
const COPY = 'SAVE_COPY';
const DONE = 'SAVE_DONE';

/** All texts of a save, by their keys; an empty one was removed. */
interface SaveCopy {
    readonly number: number;
    readonly texts: Readonly<Record<string, string>>;
}

/**
 * The device's texts by key, made safe. What the device refuses to keep is kept here until the game ends. The texts of
 * the open save, which share a prefix, are stored twice: first all as one, then each by itself. So a save is stored
 * whole or not at all, wherever the power fails, and a text that is lost later is still there in the copy.
 */
export class SafeStore extends Singleton {
    static get Instance() {
        return Singleton.Of(SafeStore);
    }

    private _prefix = '';
    private _number = 0;
    private _copy = new Map<string, string>();
    /** Whether the device's copy lacks a text that is good. */
    private _isCopyBehind = false;
    private _batch?: Map<string, string>;
    /** What the device did not take; an empty text for what it did not remove. */
    private readonly _refused = new Map<string, string>();
    private _hasRefused = false;

    /** Whether the device has ever refused, being full or forbidden. */
    get HasRefused() {
        return this._hasRefused;
    }

    Get(key: string) {
        return this._batch?.get(key) ?? this._refused.get(key) ?? this.Ask(key);
    }

    /** What the save's copy has under the key, for a text that is lost or damaged. */
    GetCopy(key: string) {
        return this._batch?.get(key) ?? this._copy.get(key);
    }

    /** Stores each text of the save anew from their copy. */
    TakeCopy() {
        this.StoreEach(this._copy);
    }

    /** The text under the key has proved good: a save that has lost its copy gets a new one in this way. */
    Trust(key: string, text: string) {
        if (!this.IsOfSave(key) || this._copy.has(key)) return;
        this._copy.set(key, text);
        this._isCopyBehind = true;
    }

    /** An empty text removes the key. */
    Set(key: string, text: string) {
        if (this._batch) this._batch.set(key, text);
        else if (this.IsOfSave(key)) this.Together(() => this.Set(key, text));
        else this.Keep(key, text);
    }

    /** Stores all that `write` sets, or nothing of it. */
    Together(write: () => void) {
        if (this._batch) return write();
        const batch = new Map<string, string>();
        this._batch = batch;
        try {
            write();
        } finally {
            this._batch = undefined;
            this.Store(batch);
        }
    }

    /**
     * From now on the keys with this prefix are the save; none are with an empty one. What a failure has left half
     * stored is made up for.
     */
    Open(prefix: string) {
        const stored = ReadCopy(this.Get(prefix + COPY));
        // Whoever has emptied the device's store while the game runs loses nothing of it.
        if (stored || prefix !== this._prefix) {
            this._copy = new Map(Object.entries(stored?.texts ?? {}));
            this._number = stored?.number ?? 0;
            this._isCopyBehind = false;
        }
        this._prefix = prefix;
        const isOnDevice = stored && !this._refused.has(prefix + COPY);
        if (isOnDevice && this.Get(prefix + DONE) !== `${stored.number}`) this.StoreEach(this._copy);
    }

    /** Under which keys a save's copy lies. */
    static CopyKeys(prefix: string) {
        return [prefix + COPY, prefix + DONE];
    }

    private IsOfSave(key: string) {
        return this._prefix !== '' && key.startsWith(this._prefix);
    }

    private Store(batch: ReadonlyMap<string, string>) {
        const texts = new Map<string, string>();
        for (const [key, text] of batch) {
            if (this.IsOfSave(key)) texts.set(key, text);
            else this.Keep(key, text);
        }
        if (texts.size === 0 && !this._isCopyBehind) return;
        for (const [key, text] of texts) this._copy.set(key, text);
        this._isCopyBehind = false;
        this._number++;
        const copy: SaveCopy = { number: this._number, texts: Object.fromEntries(this._copy) };
        if (this.Keep(this._prefix + COPY, JSON.stringify(copy))) this.StoreEach(texts);
        else for (const [key, text] of texts) this._refused.set(key, text);
    }

    /** Goes on with what was refused before; stops where the device refuses again. */
    private StoreEach(texts: ReadonlyMap<string, string>) {
        for (const [key, text] of texts) this._refused.set(key, text);
        for (const [key, text] of [...this._refused]) if (!this.Keep(key, text)) return;
        this.Keep(this._prefix + DONE, `${this._number}`);
    }

    private Ask(key: string) {
        try {
            return host.store.Get(key);
        } catch (error) {
            this.Report(key, error);
            return null;
        }
    }

    private Keep(key: string, text: string) {
        try {
            if (text) host.store.Set(key, text);
            else host.store.Remove(key);
            this._refused.delete(key);
            return true;
        } catch (error) {
            this._refused.set(key, text);
            this.Report(key, error);
            return false;
        }
    }

    /** A full or forbidden store refuses every second anew; saying so once is enough. */
    private Report(key: string, error: unknown) {
        if (!this._hasRefused) LogError(`Nothing can be saved, ${key}`, error);
        this._hasRefused = true;
    }
}

function ReadCopy(text: string | null): SaveCopy | undefined {
    const copy = ParseJson(text ?? '') as Partial<SaveCopy> | undefined;
    const isCopy = KindOf(copy) === 'record' && KindOf(copy?.number) === 'number' && KindOf(copy?.texts) === 'record';
    if (!isCopy || !Object.values(copy?.texts ?? {}).every((one) => typeof one === 'string')) return undefined;
    return copy as SaveCopy;
}
