import { strFromU8, strToU8 } from 'fflate';
import { EProtocolType } from '../../data/remote/LinkSelector';
import type { PackageConfig } from '../../data/remote/PackageConfigMgr';
import { ParseJson } from '../../data/save/Kind';
import { LikeSample } from '../../data/save/LikeSample';

export const PACKAGE_CONFIG_FILE_NAME = 'package.config.png';

/** Keeps casual eyes out of the file, no more: whoever has the game can read it. */
const Veil = 0x5a;

const sample: PackageConfig = {
    ProjectId: '',
    PackageId: '',
    AccessKey: '',
    DefaultLanguage: '',
    VersionCode: 0,
    VersionName: '',
    SdkVersionName: '',
    RemoteConfig: {
        AccessKey: '',
        Gateways: [{ ProtocolType: EProtocolType.HTTPS, Address: '', Port: 0, Priority: 0 }],
    },
};

/** What a package says about itself; nothing when the file is none. */
export function ReadPackageConfig(bytes: Uint8Array): PackageConfig | undefined {
    const config = LikeSample(ParseJson(Decrypt(bytes)), sample);
    return config?.ProjectId && config.VersionCode ? config : undefined;
}

/** Veiled by a mask and turned by an offset, which come first. Characters beyond 255 are written as JSON escapes. */
export function Encrypt(text: string, mask: number, offset: number) {
    const plain = strToU8(text, true);
    const turned = plain.map((_, at) => (plain.at((at + offset) % plain.length) ?? 0) ^ mask);
    return Uint8Array.of(mask ^ Veil, offset ^ mask, ...turned);
}

function Decrypt([first = 0, second = 0, ...turned]: Uint8Array) {
    const mask = first ^ Veil;
    const offset = second ^ mask;
    const { length } = turned;
    const plain = turned.map((_, at) => (turned[(((at - offset) % length) + length) % length] ?? 0) ^ mask);
    return strFromU8(Uint8Array.from(plain), true);
}
