import { LogError } from '../core/Log';
import { CopyDeclared } from './ArchiveUtils';
import { KindOf } from './Kind';

/** A chapter's record as a text: its numbers, flags, texts, lists and sets. */
export function SimpleProgressSerialize(progress: object) {
    const saved = Object.entries(progress)
        .map(([name, value]): [string, unknown] => [name, value instanceof Set ? [...value] : value])
        .filter(([, value]) => ['number', 'flag', 'text', 'list'].includes(KindOf(value)));
    return JSON.stringify(Object.fromEntries(saved));
}

/** Fills a record with what was saved; what the text lacks keeps its value, but for sets, which are emptied. */
export function SimpleProgressDeserialize(progress: object, text: string) {
    let stored: unknown;
    try {
        stored = JSON.parse(text);
    } catch (error) {
        LogError('A saved progress', error);
        return;
    }
    CopyDeclared(stored, progress);
    const lists = new Map(Object.entries(stored ?? {}));
    for (const [name, present] of Object.entries(progress)) {
        if (!(present instanceof Set)) continue;
        const members = lists.get(name);
        Reflect.set(progress, name, new Set(Array.isArray(members) ? members : []));
    }
}
