/** The kinds of value that JSON knows, as far as they matter when a text from outside is read. */
export type Kind = 'text' | 'number' | 'flag' | 'list' | 'record' | 'other';

/** What can be promised about a stored value that is of the same kind as a `T`. */
export type OfKind<T> = T extends string
    ? string
    : T extends number
      ? number
      : T extends boolean
        ? boolean
        : T extends readonly unknown[]
          ? readonly unknown[]
          : Readonly<Record<string, unknown>>;

export function KindOf(value: unknown): Kind {
    if (typeof value === 'string') return 'text';
    // A text such as 1e999 parses as infinity, which no field of the game means.
    if (typeof value === 'number') return Number.isFinite(value) ? 'number' : 'other';
    if (typeof value === 'boolean') return 'flag';
    if (Array.isArray(value)) return 'list';
    const plain = typeof value === 'object' && value !== null && Object.getPrototypeOf(value) === Object.prototype;
    return plain ? 'record' : 'other';
}

/** Nothing that the game saves is nested deeper; whoever walks through it may do so by recursion. */
const MaxDepth = 100;

/** Undefined when the text is no JSON. The reason is left out, since it would quote the text. */
export function ParseJson(text: string): unknown {
    try {
        const value: unknown = JSON.parse(text);
        return IsDeeper(value, MaxDepth) ? undefined : value;
    } catch {
        return undefined;
    }
}

function IsDeeper(value: unknown, depth: number): boolean {
    if (typeof value !== 'object' || value === null) return false;
    return depth === 0 || Object.values(value).some((member) => IsDeeper(member, depth - 1));
}
