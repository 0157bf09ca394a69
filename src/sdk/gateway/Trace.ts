/** What the network log tells of one exchange. */
export type Trace = Record<string, string>;

const hidden = '***';

export function WriteHeaders(headers: Readonly<Record<string, string>>) {
    return Object.entries(headers)
        .map(([name, value]) => `${name}: ${name === 'Authorization' ? hidden : value}\n`)
        .join('');
}

/** What opens an account, what tells whose it is, and the player's save, which would fill the log by itself. */
const privateFields: readonly string[] = [
    'mereth_token',
    'user_token',
    'refresh_token',
    'id_token',
    'attach',
    'email',
    'phone',
    'name',
    'object_data',
];

/** A reply as the network log may have it. */
export function HidePrivate(text: string) {
    try {
        const hide = (name: string, value: unknown) => (privateFields.includes(name) ? hidden : value);
        return JSON.stringify(JSON.parse(text, hide));
    } catch {
        return `${text.length} letters that are no JSON`;
    }
}
