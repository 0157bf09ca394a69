import { KindOf, ParseJson } from './Kind';
import { LikeSample } from './LikeSample';

/** A chapter's record as a text: its numbers, flags, texts, lists and sets. */
export function SimpleProgressSerialize(progress: object) {
    const saved = Object.entries(progress)
        .map(([name, value]): [string, unknown] => [name, value instanceof Set ? [...value] : value])
        .filter(([, value]) => ['number', 'flag', 'text', 'list'].includes(KindOf(value)));
    return JSON.stringify(Object.fromEntries(saved));
}

/**
 * Fills a record with what was saved, as far as that is like what the record holds: a lock with three dials gets three
 * numbers or keeps its own. Sets are emptied when the text lacks them.
 */
export function SimpleProgressDeserialize(progress: object, text: string) {
    const stored = new Map(Object.entries(ParseJson(text) ?? {}));
    for (const [name, present] of Object.entries(progress)) {
        const value = stored.get(name);
        const loaded = present instanceof Set ? new Set(Array.isArray(value) ? value : []) : LikeSample(value, present);
        if (loaded !== undefined) Reflect.set(progress, name, loaded);
    }
}
