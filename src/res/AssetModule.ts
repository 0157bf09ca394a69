import type { Async } from '../core/async/Async';
import { AsyncGroup } from '../core/async/AsyncGroup';
import { Log } from '../core/Log';
import { ToError } from '../core/ToError';
import type { Asset, AssetKind, AssetKinds, DrawingAsset } from '../engine/assets/Asset';
import { BuildDrawing } from '../engine/assets/Build';
import { DisplayNode } from '../engine/DisplayNode';
import { assets } from '../engine/Engine';
import { LoadAsset, LoadRemote } from './Load';
import { ResRegistry } from './ResRegistry';
import { ResResultAsync } from './ResResultAsync';

/**
 * What one owner has loaded. Every request holds its asset until the owner gives it back with `Recycle`,
 * or everything at once with `Dispose`.
 */
export class AssetModule {
    /** Tells the owners apart in the log. */
    readonly Flag: number = -1;

    private readonly _held = new Map<string, { readonly asset: Asset; count: number }>();
    private readonly _loading = new Map<string, ResResultAsync<Asset>[]>();
    private readonly _nodes = new Map<DisplayNode, DrawingAsset>();
    /** Whoever waits for the pictures that are asked for just now. */
    private _awaited?: AsyncGroup;

    /** `quiet`: it is no fault when there is no such asset. */
    LoadAsync<Kind extends AssetKind>(path: string, kind: Kind, quiet = false) {
        const load = this.LoadPath(path, kind, quiet) as ResResultAsync<AssetKinds[Kind]>;
        if (kind === 'picture') this._awaited?.AddAsync(load);
        return load;
    }

    /** Finishes when all pictures have come that are asked for in `act`. */
    AwaitAsked(act: () => void): Async {
        const pictures = new AsyncGroup();
        const before = this._awaited;
        this._awaited = pictures;
        try {
            act();
        } finally {
            this._awaited = before;
            pictures.End();
        }
        return pictures;
    }

    /** Loads whatever lies at the path, so that it is there when it is asked for. */
    Preload(path: string): ResResultAsync<Asset> {
        return this.LoadPath(path);
    }

    /** Something outside the bundles, by https or from where the game itself lies. */
    LoadRemote(url: string): ResResultAsync<Asset> {
        return this.Request(url, () => LoadRemote(url));
    }

    /**
     * Gives a new set of nodes each time, standing nowhere yet; `InstanceOf` finds its parts. `code`: what brings the
     * classes of its components.
     */
    LoadPrefabAsync(path: string, code?: Async): ResResultAsync<DisplayNode> {
        const load = new ResResultAsync<DisplayNode>();
        const parts = new AsyncGroup();
        const request = this.LoadAsync(path, 'drawing');
        parts.AddAsync(request);
        parts.AddAsync(code);
        parts.On(() => {
            const drawing = request.GetResult();
            if (!drawing) {
                load.Finish(request.Error, null);
                return;
            }
            try {
                if (code?.Error) throw code.Error;
                const node = BuildDrawing(drawing).Root;
                this._nodes.set(node, drawing);
                load.Finish(null, node);
            } catch (thrown) {
                Log.Error(`${path}: ${ToError(thrown).stack}`);
                this.GiveBack(drawing);
                load.Finish(ToError(thrown), null);
            }
        });
        parts.End();
        return load;
    }

    /**
     * Gives back one request: an asset, or the root that `LoadPrefabAsync` gave. The root leaves its parent;
     * unless `destroy` is set it lives on and keeps its drawing.
     */
    Recycle(object: Asset | DisplayNode | null | undefined, destroy = false) {
        if (object instanceof DisplayNode) this.RecycleNode(object, destroy);
        else if (object) this.GiveBack(object);
    }

    /** Gives back everything. Loads still on their way end unheard, and can be asked for again. */
    Dispose() {
        this._nodes.clear();
        this._loading.clear();
        for (const { asset, count } of this._held.values()) for (let i = 0; i < count; i++) assets.Drop(asset);
        this._held.clear();
    }

    private LoadPath(path: string, kind?: AssetKind, quiet?: boolean) {
        // The tables name pictures by the frame that lies in the image's file.
        const info = ResRegistry.Instance.GetBundleInfo(path.replace(/\/spriteFrame$/, ''));
        return this.Request(`${info.bundle_name}/${info.res_path}`, () => LoadAsset(info, kind, quiet));
    }

    private Request(key: string, start: () => ResResultAsync<Asset>): ResResultAsync<Asset> {
        const request = new ResResultAsync<Asset>();
        const held = this._held.get(key);
        const loading = this._loading.get(key);
        if (held && assets.IsReady(held.asset)) {
            this.Hold(held.asset, 1);
            request.Finish(null, held.asset);
        } else if (loading) {
            loading.push(request);
        } else {
            this.Start(key, [request], start);
        }
        return request;
    }

    private Start(key: string, requests: ResResultAsync<Asset>[], start: () => ResResultAsync<Asset>) {
        this._loading.set(key, requests);
        start().On((load) => {
            if (this._loading.get(key) !== requests) {
                console.warn(`[ResAsync] [Asset] Asset:${key} is disposed`);
                return;
            }
            this._loading.delete(key);
            const asset = load.GetResult();
            if (asset) this.Hold(asset, requests.length);
            for (const request of requests) request.Finish(load.Error, asset);
        });
    }

    private Hold(asset: Asset, times: number) {
        const held = this._held.get(asset.Path) ?? { asset, count: 0 };
        held.count += times;
        this._held.set(asset.Path, held);
        for (let i = 0; i < times; i++) assets.Hold(asset);
    }

    private GiveBack(asset: Asset) {
        const held = this._held.get(asset.Path);
        if (held?.asset !== asset) {
            const what = `AutoAsset:[${asset.Path}] assetRefCount:${asset.Holders}`;
            Log.Error(`[Res${this.Flag}] [Asset] Release Asset Without Record! ${what}`);
            return;
        }
        if (--held.count === 0) this._held.delete(asset.Path);
        assets.Drop(asset);
    }

    private RecycleNode(node: DisplayNode, destroy: boolean) {
        node.Parent = null;
        const drawing = this._nodes.get(node);
        if (!drawing) Log.Error(`[Res${this.Flag}] [Asset] Recycle Node Without Record! AutoAsset:[${node.Name}]`);
        if (!destroy) return;
        this._nodes.delete(node);
        node.Destroy();
        if (drawing) this.GiveBack(drawing);
    }
}
