import { expect, test } from 'vitest';
import { Encrypt, ReadPackageConfig } from './PackageConfigFile';

const config = { ProjectId: 'game', PackageId: 'p', VersionCode: 2, VersionName: '二' };
const text = JSON.stringify(config).replace('二', '\\u4e8c');

/** As the stores' build tools write it: the mask, how far the text is turned, and the text. */
function veil(mask: number, offset: number) {
    const bytes = new Uint8Array(2 + text.length);
    bytes.set([mask ^ 0x5a, offset ^ mask]);
    for (let at = 0; at < text.length; at++) {
        const place = (((at - offset) % text.length) + text.length) % text.length;
        bytes[2 + place] = text.charCodeAt(at) ^ mask;
    }
    return bytes;
}

test.each([
    [0, 0],
    [0x3c, 7],
    [255, 254],
])('a package is known by its file, veiled with %i and turned by %i', (mask, offset) => {
    expect(ReadPackageConfig(veil(mask, offset))).toEqual(config);
    expect(Encrypt(text, mask, offset)).toEqual(veil(mask, offset));
    for (const length of [0, 1, 2, 40]) expect(ReadPackageConfig(veil(mask, offset).slice(0, length))).toBeUndefined();
});
