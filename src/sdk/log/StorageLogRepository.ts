import { SafeStore } from '../../data/save/SafeStore';
import { toJson } from '../utils/Json';
import type { LogRecord } from './AKLogger';

/** The most that waits, and goes out at once. */
const MAX_COUNT = 100;
/** In the stored text, which has two bytes a letter: 200 KiB. */
const MAX_LETTERS = 102_400;

/** Records that wait to be sent, also over a restart. When there are too many the oldest make room. */
export class StorageLogRepository {
    private readonly _key: string;

    constructor(tag: string) {
        this._key = `_log_repository_${tag}`;
    }

    put(entry: LogRecord) {
        const text = SafeStore.Instance.Get(this._key) ?? '';
        const entries = Read(text);
        if (text.length > MAX_LETTERS) entries.shift();
        this.Write([...entries, entry]);
    }

    /** The oldest first. */
    get() {
        return Read(SafeStore.Instance.Get(this._key) ?? '').slice(-MAX_COUNT);
    }

    /** Forgets what has been sent. */
    clean(sent: readonly LogRecord[]) {
        if (!sent.length) return;
        const texts = new Set(sent.map(toJson));
        this.Write(this.get().filter((entry) => !texts.has(toJson(entry))));
    }

    private Write(entries: readonly LogRecord[]) {
        SafeStore.Instance.Set(this._key, toJson(entries.slice(-MAX_COUNT)));
    }
}

/** What cannot be read is given up: it would keep everything after it from being sent. */
function Read(text: string): LogRecord[] {
    try {
        const entries: unknown = JSON.parse(text || '[]');
        return Array.isArray(entries) ? entries : [];
    } catch {
        return [];
    }
}
