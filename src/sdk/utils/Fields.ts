/** A record from outside: any field may be missing, or of another kind. */
export type Reply = Readonly<Record<string, unknown>>;

export function Text(value: unknown) {
    return typeof value === 'string' || typeof value === 'number' ? String(value) : undefined;
}

/** For what nothing goes on without. */
export function Need(reply: Reply, name: string): string {
    const text = Text(reply[name]);
    if (text) return text;
    throw new Error(`the server tells no ${name}`);
}
