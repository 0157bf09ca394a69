const table = Uint32Array.from({ length: 256 }, (_, index) => {
    let value = index;
    for (let bit = 0; bit < 8; bit++) value = value & 1 ? 0xedb88320 ^ (value >>> 1) : value >>> 1;
    return value;
});

/** The CRC-32 that archives use, in hexadecimal capitals without leading zeros. */
export function GetCrc32(bytes: Uint8Array) {
    let value = 0xffffffff;
    for (const byte of bytes) value = (table[(value ^ byte) & 0xff] ?? 0) ^ (value >>> 8);
    return ((value ^ 0xffffffff) >>> 0).toString(16).toUpperCase();
}
