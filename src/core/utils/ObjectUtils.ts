/** A map as a record, which JSON can hold. */
export function MapToObj<T>(map: ReadonlyMap<string | number, T>): Record<string, T> {
    return Object.fromEntries(map);
}

/** Gives a map with numbers for keys back from its record, the least key first. Other names are left out. */
export function objToNumberMap<T>(record: Readonly<Record<string, T>>) {
    const entries = Object.entries(record).map(([name, value]): [number, T] => [Number.parseInt(name, 10), value]);
    return new Map(entries.filter(([key]) => !Number.isNaN(key)).sort(([a], [b]) => a - b));
}

export function objToStringMap<T>(record: Readonly<Record<string, T>>) {
    return new Map(Object.entries(record));
}
