import type { AssetEntry, BundleIndex, DrawingData, PicturesData } from '../Drawing';
import type { Host, Sheet } from '../Host';
import {
    type Asset,
    type AssetKind,
    type AssetKinds,
    DrawingAsset,
    JsonAsset,
    PaintedAsset,
    SoundAsset,
    SpriteFrame,
} from './Asset';
import { type Done, Shared } from './Shared';

/**
 * The bundles and what they hold. Who keeps an asset says so with `Hold` and gives it back with `Drop`;
 * what nobody holds any more is released.
 */
export class Assets {
    private readonly _bundles = new Map<string, BundleIndex>();
    private readonly _assets = new Map<string, Asset>();
    /** Files that came with their bundle. */
    private readonly _texts = new Map<string, string>();
    /** Files of many small pictures, which are asked for one by one. */
    private readonly _pictures = new Map<string, PicturesData>();
    private readonly _bundleLoads = new Shared<BundleIndex>();
    private readonly _assetLoads = new Shared<Asset>();
    private readonly _picturesLoads = new Shared<PicturesData>();

    constructor(private readonly _host: Host) {}

    HasBundle(name: string) {
        return this._bundles.has(name);
    }

    /** Only the bundle itself; its `dependencies` name those that it needs. */
    LoadBundle(name: string, done: Done<BundleIndex>) {
        const bundle = this._bundles.get(name);
        if (bundle) return done(null, bundle);
        const read = (ready: Done<BundleIndex>) => {
            this.ReadJson<BundleIndex>(`${name}/index.json`, (error, index) => {
                if (index) this._bundles.set(name, index);
                for (const [file, text] of Object.entries(index?.texts ?? {})) this._texts.set(`${name}/${file}`, text);
                ready(error, index);
            });
        };
        this._bundleLoads.Ask(name, read, done);
    }

    /** Reads the files of a loaded bundle, one after another, so that the place has them at hand when they are needed. */
    Fetch(bundle: string, done: (error: Error | null) => void) {
        const entries = Object.values(this._bundles.get(bundle)?.assets ?? {});
        const files = [...new Set(entries.map(({ file }) => `${bundle}/${file}`))];
        const next = (failure: Error | null) => {
            const file = files.pop();
            if (file) this.ReadText(file, (error) => next(error ?? failure));
            else done(failure);
        };
        next(null);
    }

    /** Loads an asset of a loaded bundle. Nobody holds it yet: `Hold` it in the same call. */
    Load<Kind extends AssetKind>(bundle: string, path: string, kind: Kind, done: Done<AssetKinds[Kind]>) {
        const key = `${bundle}/${path}`;
        const answer: Done<Asset> = (error, asset) => done(error, asset as AssetKinds[Kind] | null);
        const loaded = this._assets.get(key);
        const entry = this._bundles.get(bundle)?.assets[path];
        if (entry?.kind !== kind) {
            this._host.clock.After(0, () => done(new Error(`no ${kind} ${key}`), null));
        } else if (loaded) {
            this.Hold(loaded);
            const deliver = () => this.Deliver(loaded, answer);
            if (loaded instanceof PaintedAsset && !this.IsReady(loaded)) {
                this._host.pictures.Prepare(loaded.Sheet, deliver);
            } else {
                this._host.clock.After(0, deliver);
            }
        } else {
            const read = (ready: Done<Asset>) => {
                this.Read(key, `${bundle}/${entry.file}`, entry, (error, asset) => {
                    if (!asset) return ready(error, null);
                    this.Hold(asset);
                    this.Deliver(asset, ready);
                });
            };
            this._assetLoads.Ask(key, read, answer);
        }
    }

    /** Held until all have heard: the first may give it back at once, and perhaps nobody wants it any more. */
    private Deliver(asset: Asset, answer: Done<Asset>) {
        answer(null, asset);
        this.Drop(asset);
    }

    Hold(asset: Asset) {
        asset.Holders++;
        this._assets.set(asset.Path, asset);
    }

    Drop(asset: Asset) {
        if (--asset.Holders > 0) return;
        asset.Holders = 0;
        if (this._assets.get(asset.Path) !== asset) return;
        this._assets.delete(asset.Path);
        if (asset instanceof PaintedAsset) this._host.pictures.Release(asset.Sheet);
        else if (asset instanceof SoundAsset) this._host.sound.Release(asset.Clip);
    }

    /** Whether it can be used at once: the paint of what nobody has seen for long may have had to make room. */
    IsReady(asset: Asset) {
        return !(asset instanceof PaintedAsset) || this._host.pictures.IsReady(asset.Sheet);
    }

    /** How many assets somebody holds. */
    get Count() {
        return this._assets.size;
    }

    get All(): Iterable<Asset> {
        return this._assets.values();
    }

    private Read(path: string, file: string, entry: AssetEntry, ready: Done<Asset>) {
        if (entry.kind === 'json')
            this.ReadJson(file, (error, json) => ready(error, error ? null : new JsonAsset(path, json)));
        else if (entry.kind === 'drawing') this.ReadDrawing(path, file, ready);
        else if (entry.kind === 'sound') this.ReadSound(path, file, ready);
        else this.ReadPicture(path, file, entry.picture ?? '', ready);
    }

    private ReadDrawing(path: string, file: string, ready: Done<Asset>) {
        this.ReadJson<DrawingData>(file, (error, data) => {
            if (!data) return ready(error, null);
            const sheet: Sheet = { path: file, svg: data.sheet, size: data.sheetSize, pieces: data.pieces };
            this._host.pictures.Prepare(sheet, (failure) => {
                ready(failure, failure ? null : new DrawingAsset(path, data, sheet));
            });
        });
    }

    private ReadSound(path: string, file: string, ready: Done<Asset>) {
        this.ReadText(file, (error, recipe) => {
            if (error) return ready(error, null);
            this._host.sound.Prepare(path, recipe, (failure, clip) => {
                ready(failure, clip ? new SoundAsset(path, clip) : null);
            });
        });
    }

    private ReadPicture(path: string, file: string, picture: string, ready: Done<Asset>) {
        this.ReadPictures(file, (error, pictures) => {
            const piece = pictures?.pictures[picture];
            if (!piece) return ready(error ?? new Error(`no picture ${path}`), null);
            const sheet: Sheet = { path: file, svg: pictures.sheet, size: pictures.sheetSize, pieces: [piece] };
            this._host.pictures.Prepare(sheet, (failure) => {
                ready(failure, failure ? null : new SpriteFrame(path, sheet, piece));
            });
        });
    }

    private ReadPictures(file: string, done: Done<PicturesData>) {
        const known = this._pictures.get(file);
        if (known) return done(null, known);
        const read = (ready: Done<PicturesData>) => {
            this.ReadJson<PicturesData>(file, (error, pictures) => {
                if (pictures) this._pictures.set(file, pictures);
                ready(error, pictures);
            });
        };
        this._picturesLoads.Ask(file, read, done);
    }

    private ReadText(file: string, done: (error: Error | null, text: string) => void) {
        const text = this._texts.get(file);
        if (text === undefined) this._host.files.ReadText(file, done);
        else this._host.clock.After(0, () => done(null, text));
    }

    private ReadJson<T>(file: string, done: Done<T>) {
        this.ReadText(file, (error, text) => {
            if (error) return done(error, null);
            let json: T;
            try {
                json = JSON.parse(text) as T;
            } catch (failure) {
                return done(new Error(`${file}: ${failure}`), null);
            }
            done(null, json);
        });
    }
}
