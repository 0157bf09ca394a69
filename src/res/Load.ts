import { AsyncGroup } from '../core/async/AsyncGroup';
import { Log } from '../core/Log';
import { Asset, type AssetKind } from '../engine/assets/Asset';
import type { BundleIndex } from '../engine/Drawing';
import { assets, host } from '../engine/Engine';
import type { BundleInfo } from './ResRegistry';
import { ResResultAsync } from './ResResultAsync';

/** Something outside the bundles that answered when it was asked for: a film, to be played from its address. */
class RemoteAsset extends Asset {}

/** Loads an asset with its bundle. Nobody holds it yet; without a `kind` it is whatever lies at the path. */
export function LoadAsset({ bundle_name, res_path }: BundleInfo, kind?: AssetKind, quiet = false) {
    const load = new ResResultAsync<Asset>();
    LoadBundle(bundle_name).On((bundle) => {
        const index = bundle.GetResult();
        if (!index) {
            Log.Error(`[ResAsync] [Asset]  Asset:${bundle_name}/${res_path}\nError:${bundle.Error?.message}`);
            load.Finish(bundle.Error, null);
            return;
        }
        const found = kind ?? index.assets[res_path]?.kind ?? 'drawing';
        assets.Load(bundle_name, res_path, found, (error, asset) => {
            if (error && !quiet) {
                Log.Error(`[ResAsync] [Asset] bundle:${bundle_name} Asset:${res_path}\nError:${error}`);
            }
            load.Finish(error, asset);
        });
    });
    return load;
}

/** Loads a bundle and all that it depends on. */
function LoadBundle(name: string) {
    const load = new ResResultAsync<BundleIndex>();
    assets.LoadBundle(name, (error, bundle) => {
        if (!bundle) {
            Log.Error(`[ResAsync] [Bundle] LoadBundleError: ${name} ${error?.message}`);
            load.Finish(error, null);
            return;
        }
        const group = new AsyncGroup();
        for (const needed of bundle.dependencies) if (!assets.HasBundle(needed)) group.AddAsync(LoadBundle(needed));
        group.On(() => {
            if (group.Error) Log.Error(`[ResAsync] [Bundle] LoadDepError: ${name} ${group.Error.message}`);
            load.Finish(group.Error, bundle);
        });
        group.End();
    });
    return load;
}

/** Asks whether something is there; its bytes come when it is played. */
export function LoadRemote(url: string) {
    const load = new ResResultAsync<Asset>();
    const finish = (error: Error | null) => {
        if (error) Log.Error(`[ResAsync] [Remote] Asset:${url}\nError:${error}`);
        load.Finish(error, new RemoteAsset(url));
    };
    if (!IsTrusted(url)) {
        finish(new Error('neither https nor our own address'));
        return load;
    }
    host.http.Send({ method: 'HEAD', url, timeout: 10_000 }, (error, reply) => {
        const found = reply && reply.status >= 200 && reply.status < 300;
        finish(error ?? (found ? null : new Error(`status ${reply?.status}`)));
    });
    return load;
}

/** Whether an address is https or lies where the game itself does. */
function IsTrusted(url: string) {
    // Browsers drop line breaks and read "\" as "/", so "/\n/elsewhere" would lead elsewhere.
    if (/[\s\\]/.test(url)) return false;
    const origin = /^https?:\/\/[^/?#]+/.exec(host.system.url)?.[0];
    return /^https:\/\/[^/]/i.test(url) || /^\/(?!\/)/.test(url) || (!!origin && url.startsWith(`${origin}/`));
}
