import { afterAll } from 'vitest';
import { LoadAllScreenCode } from '../src/app/ScreenCode';
import type { BundleIndex, DrawingData, PartData } from '../src/engine/Drawing';
import { DefineView } from '../src/view/DefineView';
import type { UIKey } from '../src/view/UIKey';
import type { CtrlType } from '../src/view/UIView';

/** The parts of a small screen: names with the component that each has, or null for a bare node. */
export type Sketch = Readonly<Record<string, string | null>>;

/** Serves screens without paint, by their paths, to a `HeadlessHost`. `layers`: where a screen wants to stand. */
export function ServeSketches(
    screens: Readonly<Record<string, Sketch>>,
    layers: Readonly<Record<string, string>> = {},
) {
    const files = new Map<string, string>();
    const bundles = new Map<string, BundleIndex>();
    for (const [path, sketch] of Object.entries(screens)) {
        const slash = path.indexOf('/');
        const name = path.slice(0, slash);
        const inner = path.slice(slash + 1);
        const bundle = bundles.get(name) ?? { dependencies: [], assets: {} };
        bundle.assets[inner] = { kind: 'drawing', file: `${inner}.json` };
        bundles.set(name, bundle);
        files.set(`${path}.json`, JSON.stringify(draw(path, sketch, layers[path])));
    }
    for (const [name, bundle] of bundles) files.set(`${name}/index.json`, JSON.stringify(bundle));
    return (path: string) => files.get(path) ?? null;
}

/**
 * Says what screens of the catalogue do in this file of tests, and no longer. Their own code is there before: it would
 * find them defined.
 */
export async function DefineSketches(screens: readonly UIKey[], controller: CtrlType) {
    await LoadAllScreenCode();
    for (const key of screens) {
        const { factory } = key;
        key.factory = undefined;
        DefineView(key, controller);
        afterAll(() => {
            key.factory = factory;
        });
    }
}

function draw(path: string, sketch: Sketch, layerName = 'Near'): DrawingData {
    const children = Object.entries(sketch).map(([name, component]) => part(name, component ? [[component, {}]] : []));
    const root = part(path.slice(path.lastIndexOf('/') + 1), [['UIPanel', { layerName }]]);
    const size: [number, number] = [1680, 756];
    return { root: { ...root, size, children }, clips: [], pieces: [], sheet: '', sheetSize: [0, 0] };
}

function part(name: string, components: PartData['components']): PartData {
    return { name, key: true, x: 0, y: 0, size: [100, 100], anchor: [0.5, 0.5], solid: true, components };
}
