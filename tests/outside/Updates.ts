import { generateKeyPairSync, type KeyObject } from 'node:crypto';
import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { PackageConfig } from '../../src/data/remote/PackageConfigMgr';
import { Encrypt, PACKAGE_CONFIG_FILE_NAME } from '../../src/services/update/PackageConfigFile';
import { SignUpdate } from '../../tools/SignUpdate';

const { publicKey, privateKey } = generateKeyPairSync('ed25519');
const Pem = (key: KeyObject) => key.export({ format: 'pem', type: 'pkcs8' }).toString();

/** What a build knows of the studio, and what only the studio has. */
export const updateKey = publicKey.export({ format: 'der', type: 'spki' }).subarray(-32).toString('hex');
const studio = Pem(privateKey);
export const somebody = Pem(generateKeyPairSync('ed25519').privateKey);

/** Makes a version of the game in a folder, as the studio does: "2.0" has the code 2. */
export function Publish(
    folder: string,
    version: number,
    files: Readonly<Record<string, string>> = {},
    { key = studio, ...about }: Partial<PackageConfig> & { key?: string } = {},
) {
    mkdirSync(folder, { recursive: true });
    for (const [name, text] of Object.entries(files)) {
        mkdirSync(join(folder, name, '..'), { recursive: true });
        writeFileSync(join(folder, name), text);
    }
    SignUpdate(folder, `${version}.0`, Describe(version, about), key);
}

/** What a package says about itself, without a signature. */
export function WriteConfig(folder: string, version: number) {
    mkdirSync(folder, { recursive: true });
    writeFileSync(join(folder, PACKAGE_CONFIG_FILE_NAME), Encrypt(Describe(version), 0x3c, version));
}

function Describe(VersionCode: number, about: Partial<PackageConfig> = {}) {
    return JSON.stringify({
        ProjectId: 'game',
        PackageId: 'p',
        VersionCode,
        VersionName: `${VersionCode}.0`,
        ...about,
    });
}
