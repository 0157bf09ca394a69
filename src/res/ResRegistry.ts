import { Log } from '../core/Log';
import { Singleton } from '../core/Singleton';
import { JsonAsset } from '../engine/assets/Asset';
import { LoadAsset } from './Load';

export interface BundleInfo {
    readonly bundle_name: string;
    readonly res_path: string;
}

/** The bundle that serves a path, and those that do so in some languages. */
interface ManifestEntry {
    readonly normal: string;
    readonly variants?: Readonly<Record<string, string>>;
}

/** Knows from which bundle a path is served: the one that the path names, unless the asset manifest says otherwise. */
export class ResRegistry extends Singleton {
    static get Instance() {
        return Singleton.Of(ResRegistry);
    }

    static readonly PRODUCT_ASSETS_MANIFEST = 'InnerRes/Configs/AssetManifest';

    private _handler?: { GetVariantKey(): string };
    private _res2Bundles = new Map<string, ManifestEntry>();

    /** Reads the manifest; without it every path is served from the bundle that it names. */
    Initialize(handler: { GetVariantKey(): string }) {
        this._handler = handler;
        const path = ResRegistry.PRODUCT_ASSETS_MANIFEST;
        Log.Debug(`load ${path}`);
        return LoadAsset(SplitPath(path), 'json').On((load) => {
            const asset = load.GetResult();
            if (asset instanceof JsonAsset) this._res2Bundles = new Map(Object.entries(asset.Json as object));
            else Log.Error(`${path} load failed: ${load.Error?.message}`);
        });
    }

    GetBundleInfo(path: string): BundleInfo {
        const plain = SplitPath(path);
        const entry = this._res2Bundles.get(path);
        if (!entry) return plain;
        const variant = entry.variants?.[this._handler?.GetVariantKey() ?? ''];
        return { bundle_name: variant ?? entry.normal, res_path: plain.res_path };
    }
}

function SplitPath(path: string): BundleInfo {
    const slash = path.indexOf('/');
    return { bundle_name: path.slice(0, Math.max(slash, 0)), res_path: path.slice(slash + 1) };
}
