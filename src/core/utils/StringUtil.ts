/** Fills "{0}", "{1}" and so on with the arguments; a place whose argument is missing stays as it is. */
export function StringFormat(text: string, ...args: readonly unknown[]) {
    return text.replace(/\{(\d+)\}/g, (place, index) => (Number(index) in args ? String(args[Number(index)]) : place));
}

/** 255 with a width of 4 is "0x00FF". */
export function HexadecimalFormat(n: number, width = 0, prefix = true) {
    const digits = n.toString(16).toUpperCase().padStart(width, '0');
    return prefix ? `0x${digits}` : digits;
}
