import { md5 as digest } from '@noble/hashes/legacy.js';
import { bytesToHex, hexToBytes } from '@noble/hashes/utils.js';
import { base64, base64urlnopad } from '@scure/base';
import { strFromU8, strToU8 } from 'fflate';
import { randomBytes } from './RandomIds';

/** What the user centre wants to have of passwords. */
export function md5(text: string) {
    return bytesToHex(digest(strToU8(text)));
}

/** A part of a web token, as text. */
export function decodeBase64Url(text: string) {
    return strFromU8(base64urlnopad.decode(text));
}

/**
 * Encrypts for the owner of a public RSA key, which is a PEM block or its bare body, with the padding of PKCS #1 v1.5.
 * Throws where the key is none, or too short for the text. The packages for it need a browser, which mini-games lack.
 */
export function encryptRSA(key: string, text: string) {
    const [modulus, exponent] = Numbers(base64.decode(key.replace(/-----[^-]+-----|\s/g, '')));
    if (!modulus || !exponent) throw new Error('the key is no public key');
    const size = Math.ceil(modulus.toString(16).length / 2);
    const message = strToU8(text);
    const room = size - message.length - 3;
    if (room < 8) throw new Error('the text is too long for the key');
    const padding: number[] = [];
    while (padding.length < room) padding.push(...randomBytes(room).filter((byte) => byte !== 0));
    const block = Uint8Array.of(0, 2, ...padding.slice(0, room), 0, ...message);
    const cipher = Power(ToNumber(block), exponent, modulus);
    return base64.encode(hexToBytes(cipher.toString(16).padStart(size * 2, '0')));
}

function ToNumber(bytes: Uint8Array) {
    return BigInt(`0x${bytesToHex(bytes)}`);
}

function Power(base: bigint, exponent: bigint, modulus: bigint) {
    let result = 1n;
    for (let bits = exponent, square = base; bits > 0n; bits >>= 1n, square = (square * square) % modulus) {
        if (bits & 1n) result = (result * square) % modulus;
    }
    return result;
}

/** All whole numbers in DER, where things lie one after the other as a kind, a length, and so many bytes. */
function Numbers(der: Uint8Array): bigint[] {
    const found: bigint[] = [];
    for (let at = 0; at < der.length; ) {
        const kind = der[at];
        let length = der[at + 1];
        at += 2;
        if (length > 0x80) {
            const digits = length - 0x80;
            length = Number(ToNumber(der.subarray(at, at + digits)));
            at += digits;
        }
        const inner = der.subarray(at, at + length);
        at += length;
        if (kind === 0x02) found.push(ToNumber(inner));
        // A list, and a string of bits that begins with how many of its last ones don't count.
        else if (kind === 0x30) found.push(...Numbers(inner));
        else if (kind === 0x03) found.push(...Numbers(inner.subarray(1)));
    }
    return found;
}
