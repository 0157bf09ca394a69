import { md5 as digest } from '@noble/hashes/legacy.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';
import forge from 'node-forge/lib/forge.js';
import 'node-forge/lib/rsa.js';

/** What the user centre wants to have of passwords. */
export function md5(text: string) {
    return bytesToHex(digest(utf8ToBytes(text)));
}

/**
 * Encrypts for the owner of a public key, which is a PEM block or its bare body. Throws where the key is none, or too
 * short for the text.
 */
export function encryptRSA(key: string, text: string) {
    const { asn1, pki, util } = forge;
    const body = key.replace(/-----[^-]+-----|\s/g, '');
    const publicKey = pki.publicKeyFromAsn1(asn1.fromDer(util.decode64(body)));
    return util.encode64(publicKey.encrypt(util.encodeUtf8(text), 'RSAES-PKCS1-V1_5'));
}

/** A part of a web token, as text. */
export function decodeBase64Url(text: string) {
    const { util } = forge;
    const plain = text.replace(/-/g, '+').replace(/_/g, '/');
    return util.decodeUtf8(util.decode64(plain.padEnd(Math.ceil(plain.length / 4) * 4, '=')));
}
