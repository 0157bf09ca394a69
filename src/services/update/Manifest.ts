import { hashes, verify } from '@noble/ed25519';
import { sha256, sha512 } from '@noble/hashes/sha2.js';
import { bytesToHex, hexToBytes, utf8ToBytes } from '@noble/hashes/utils.js';
import { KindOf, ParseJson } from '../../data/save/Kind';
import { GetCrc32 } from './Crc32';

hashes.sha512 = sha512;

export interface ManifestFile {
    /** Bytes. */
    readonly size: number;
    /** By its old name; it is the file's CRC-32. */
    readonly md5: string;
    readonly sha256: string;
}

/** What a version of the game consists of. */
export interface Manifest {
    readonly version: string;
    /** Greater than that of every version before. */
    readonly versionCode: number;
    /** By their paths from the assets' root. */
    readonly assets: ReadonlyMap<string, ManifestFile>;
}

/** Whether a name or path leads nowhere but down: letters, digits, dots, dashes, underscores, and single slashes. */
export function IsPlain(path: string) {
    return path.split('/').every((step) => /^[\w-][\w.-]*$/.test(step));
}

/** Throws when it is no manifest, or names files that lie elsewhere. */
export function ParseManifest(text: string): Manifest {
    const { version, versionCode, assets } = (ParseJson(text) ?? {}) as Readonly<Record<string, unknown>>;
    if (typeof version !== 'string' || !IsPlain(version) || typeof versionCode !== 'number')
        throw new Error('This is no manifest');
    if (KindOf(assets) !== 'record') throw new Error('The manifest names no files');
    const files = Object.entries(assets as Readonly<Record<string, Partial<ManifestFile>>>);
    for (const [path, { size, md5, sha256 }] of files) {
        const isComplete = typeof size === 'number' && typeof md5 === 'string' && typeof sha256 === 'string';
        if (!isComplete || !IsPlain(path)) throw new Error(`The manifest names a file that cannot be: ${path}`);
    }
    return { version, versionCode, assets: new Map(files as [string, ManifestFile][]) };
}

/** Whether the studio has signed exactly this text. Both key and signature are hexadecimal. */
export function IsSigned(text: string, signature: string, key: string) {
    try {
        return verify(hexToBytes(signature.trim()), utf8ToBytes(text), hexToBytes(key));
    } catch {
        return false;
    }
}

/** Whether these bytes are the file; the cheap questions come first. */
export function IsFile(bytes: Uint8Array, { size, md5, sha256: digest }: ManifestFile) {
    return bytes.length === size && GetCrc32(bytes) === md5 && bytesToHex(sha256(bytes)) === digest;
}
