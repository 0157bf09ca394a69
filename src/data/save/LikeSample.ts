import { KindOf } from './Kind';

/**
 * What can be believed of a value from outside: as much of it as is like the sample, or nothing.
 *
 * A list like `['']` holds any number of texts, and whatever is no text is left out. A list of several holds just as
 * many, like three dials, or is not believed at all. Of a record only the sample's members are taken.
 */
export function LikeSample<T>(value: unknown, sample: T): T | undefined;
export function LikeSample(value: unknown, sample: unknown): unknown {
    const kind = KindOf(sample);
    if (kind === 'other' || kind !== KindOf(value)) return undefined;
    if (kind === 'list') return LikeList(value as unknown[], sample as unknown[]);
    if (kind === 'record') return LikeRecord(value as object, sample as object);
    return value;
}

function LikeList(list: readonly unknown[], samples: readonly unknown[]) {
    if (samples.length === 0) return list;
    if (samples.length === 1) return list.map((one) => LikeSample(one, samples[0])).filter((one) => one !== undefined);
    const members = samples.map((sample, i) => LikeSample(list[i], sample));
    return list.length === samples.length && !members.includes(undefined) ? members : undefined;
}

function LikeRecord(record: object, sample: object) {
    const stored = new Map(Object.entries(record));
    const members = Object.entries(sample).map(([name, like]) => [name, LikeSample(stored.get(name), like)]);
    return Object.fromEntries(members.filter(([, member]) => member !== undefined));
}

/** The members of a stored record that the sample lacks: a later version has saved them, and wants them back. */
export function Unknown(stored: unknown, sample: object): object {
    if (KindOf(stored) !== 'record') return {};
    return Object.fromEntries(Object.entries(stored as object).filter(([name]) => !Object.hasOwn(sample, name)));
}
