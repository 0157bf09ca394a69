import { EventDefine } from '../../core/events/EventDefine';
import { EventSingle } from '../../core/events/EventSingle';
import { KindOf, ParseJson } from './Kind';
import { Persistence } from './Persistence';

/** Asks for a new game. */
export function ArchReset() {
    EventSingle.Instance.Dispatch(EventDefine.ARCHIVE_RESET);
}

/** Stores the object's own fields, as a JSON text inside a JSON text. */
export function NormalWrite(key: string, source: object) {
    Persistence.Write(key, JSON.stringify(source));
}

/** Gives the target back what `NormalWrite` stored; fields that the text lacks keep their values. */
export function NormalRead(key: string, target: object) {
    CopyDeclared(ParseJson(Persistence.Read(key, '{}')), target);
}

/**
 * Copies only what the target declares as a field, and only values of the kind that the field holds:
 * the text may come from a cloud copy. A field that holds nothing yet takes any value.
 */
export function CopyDeclared(source: unknown, target: object) {
    if (KindOf(source) !== 'record') return;
    const stored = new Map(Object.entries(source as object));
    for (const [name, present] of Object.entries(target)) {
        const value = stored.get(name) ?? undefined;
        const fits = present === undefined || (KindOf(present) !== 'other' && KindOf(present) === KindOf(value));
        if (value !== undefined && fits) Reflect.set(target, name, value);
    }
}
