/** A whole number with its digits in groups: 1,234,567. */
export function Number2String(n: number, separator = ',', group = 3) {
    return String(n).replace(new RegExp(`\\B(?=(.{${group}})+$)`, 'g'), separator);
}

/** Rounds away what binary fractions leave behind: 0.1 + 0.2 becomes 0.3. */
export function floatStrip(x: number, precision = 12) {
    return Number(x.toPrecision(precision));
}
