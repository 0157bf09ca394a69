/**
 * Text as bytes, also on platforms that have no word for it. The page needs no more of a library that packs and
 * unpacks, which comes only where files are kept.
 */
export function ToUtf8(text: string) {
    const bytes: number[] = [];
    for (const letter of text) {
        const code = letter.codePointAt(0) ?? 0;
        const follows = code < 0x80 ? 0 : code < 0x800 ? 1 : code < 0x10000 ? 2 : 3;
        const [first] = [code, 0xc0 | (code >> 6), 0xe0 | (code >> 12), 0xf0 | (code >> 18)].slice(follows);
        bytes.push(first);
        for (let left = follows - 1; left >= 0; left--) bytes.push(0x80 | ((code >> (6 * left)) & 0x3f));
    }
    return Uint8Array.from(bytes);
}

/** Bytes that are no text become a sign that says so. */
export function FromUtf8(bytes: Uint8Array) {
    let text = '';
    for (let at = 0; at < bytes.length; ) {
        const first = bytes[at++];
        const follows = first < 0xc0 ? 0 : first < 0xe0 ? 1 : first < 0xf0 ? 2 : 3;
        let code = first & (0xff >> (follows && follows + 2));
        for (let left = follows; left > 0; left--) code = (code << 6) | (bytes[at++] & 0x3f);
        text += code > 0x10ffff || (first & 0xc0) === 0x80 ? '�' : String.fromCodePoint(code);
    }
    return text;
}
