import { createPrivateKey, sign } from 'node:crypto';
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex } from '@noble/hashes/utils.js';
import { GetCrc32 } from '../src/services/update/Crc32';
import { PROJECT_MANIFEST_FILE } from '../src/services/update/UpdateFolder';

/**
 * Makes a folder of files an update that phones believe: writes its manifest, and the studio's signature of it. `key` is
 * an Ed25519 private key in PEM form.
 */
export function SignUpdate(folder: string, version: string, key: string) {
    const paths = readdirSync(folder, { recursive: true, withFileTypes: true })
        .filter((entry) => entry.isFile() && !entry.name.startsWith(PROJECT_MANIFEST_FILE))
        .map((entry) => join(entry.parentPath, entry.name));
    const assets = Object.fromEntries(
        paths.map((path) => {
            const bytes = readFileSync(path);
            const name = path.slice(folder.length + 1).replaceAll('\\', '/');
            return [name, { size: bytes.length, md5: GetCrc32(bytes), sha256: bytesToHex(sha256(bytes)) }];
        }),
    );
    const text = JSON.stringify({ version, assets });
    const signature = sign(null, Buffer.from(text), createPrivateKey(key)).toString('hex');
    writeFileSync(join(folder, PROJECT_MANIFEST_FILE), text);
    writeFileSync(join(folder, `${PROJECT_MANIFEST_FILE}.sig`), signature);
}

const [, program = '', folder, version] = process.argv;
if (program.endsWith('SignUpdate.ts')) {
    const { UPDATE_KEY } = process.env;
    if (!folder || !version || !UPDATE_KEY) throw new Error('UPDATE_KEY=… tsx tools/SignUpdate.ts FOLDER VERSION');
    SignUpdate(folder, version, UPDATE_KEY);
}
