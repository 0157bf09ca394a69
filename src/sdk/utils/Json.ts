/** JSON in which maps are records and sets are lists, at any depth. */
export function toJson(value: unknown): string {
    return JSON.stringify(value, (_, inner) => {
        if (inner instanceof Map) return Object.fromEntries(inner);
        return inner instanceof Set ? [...inner] : inner;
    });
}
