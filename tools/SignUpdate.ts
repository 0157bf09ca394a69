import { createPrivateKey, sign } from 'node:crypto';
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join, relative } from 'node:path';
import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex } from '@noble/hashes/utils.js';
import { GetCrc32 } from '../src/services/update/Crc32';
import { ParseManifest } from '../src/services/update/Manifest';
import { Encrypt, PACKAGE_CONFIG_FILE_NAME, ReadPackageConfig } from '../src/services/update/PackageConfigFile';
import { PROJECT_MANIFEST_FILE } from '../src/services/update/UpdateFolder';
import { GiveUp } from './Command';

/**
 * Makes a folder of the game's files a version that phones believe: adds what the package says about itself, the
 * manifest, and the studio's signature of it. `config` is a `PackageConfig` as JSON, `key` an Ed25519 private key in PEM
 * form.
 */
export function SignUpdate(folder: string, version: string, config: string, key: string) {
    const about = Encrypt(config, 0x3c, 7);
    const versionCode = ReadPackageConfig(about)?.VersionCode;
    if (!versionCode) throw new Error('The configuration lacks its ProjectId or its VersionCode');
    writeFileSync(join(folder, PACKAGE_CONFIG_FILE_NAME), about);
    const paths = readdirSync(folder, { recursive: true, withFileTypes: true })
        .filter((entry) => !entry.isDirectory() && !entry.name.startsWith(PROJECT_MANIFEST_FILE))
        .map((entry) => {
            const path = join(entry.parentPath, entry.name);
            if (!entry.isFile()) throw new Error(`${path} is no file of its own`);
            return path;
        });
    const assets = Object.fromEntries(
        paths.map((path) => {
            const bytes = readFileSync(path);
            const name = relative(folder, path).replaceAll('\\', '/');
            return [name, { size: bytes.length, md5: GetCrc32(bytes), sha256: bytesToHex(sha256(bytes)) }];
        }),
    );
    const text = JSON.stringify({ version, versionCode, assets });
    // What phones would refuse is not signed.
    ParseManifest(text);
    const signature = sign(null, Buffer.from(text), createPrivateKey(key)).toString('hex');
    writeFileSync(join(folder, PROJECT_MANIFEST_FILE), text);
    writeFileSync(join(folder, `${PROJECT_MANIFEST_FILE}.sig`), signature);
}

const [, program = '', folder, version, config] = process.argv;
if (program.endsWith('SignUpdate.ts')) {
    const { UPDATE_KEY } = process.env;
    if (!folder || !version || !config || !UPDATE_KEY)
        GiveUp('UPDATE_KEY=… npx tsx tools/SignUpdate.ts FOLDER VERSION CONFIG.json');
    SignUpdate(folder, version, readFileSync(config, 'utf8'), UPDATE_KEY);
}
