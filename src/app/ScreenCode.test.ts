import { expect, test } from 'vitest';
import { ReadBuiltAsset } from '../../tests/outside/DiskFiles';
import type { BundleIndex } from '../engine/Drawing';
import { UIKeys } from '../view/UIKeys';

test('every drawing of a screen lies where the catalogue looks for it', () => {
    const keys = Object.values(UIKeys);
    const places = new Map(keys.map((key) => [key.name, key.key]));
    const drawn = [...new Set(keys.map((key) => key.Bundle))]
        .flatMap(drawingsOf)
        .filter((path) => places.has(nameOf(path)));
    expect(drawn).toEqual(drawn.map((path) => places.get(nameOf(path))));
});

function drawingsOf(bundle: string) {
    const { assets } = JSON.parse(ReadBuiltAsset(`${bundle}/index.json`) ?? '{"assets":{}}') as BundleIndex;
    return Object.keys(assets).flatMap((path) => (assets[path]?.kind === 'drawing' ? [`${bundle}/${path}`] : []));
}

function nameOf(path: string) {
    return path.slice(path.lastIndexOf('/') + 1);
}
