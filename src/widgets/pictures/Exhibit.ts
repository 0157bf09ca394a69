import { DrawingAsset } from '../../engine/assets/Asset';
import type { DisplayNode } from '../../engine/DisplayNode';
import type { AssetModule } from '../../res/AssetModule';
import type { UISprite } from './UISprite';

interface Size {
    readonly Width: number;
    readonly Height: number;
}

/** Something that is looked at from near, in a sprite's place: a picture, or a drawing where there is text to read. */
export class Exhibit {
    private _load?: object;
    private _sheet?: DisplayNode;

    constructor(
        private readonly _sprite: UISprite,
        private readonly _res: AssetModule,
    ) {}

    /** As large as `room` allows, once it has come. */
    Show(path: string, room: Size, onShown?: () => void) {
        this.Clear();
        const { _sprite: sprite, _res: res } = this;
        const lay = (size: Size) => {
            const scale = Math.min(room.Width / size.Width, room.Height / size.Height);
            sprite.Node.Resize(size.Width * scale, size.Height * scale);
            if (this._sheet) this._sheet.ScaleX = this._sheet.ScaleY = scale;
            sprite.Node.Active = true;
            onShown?.();
        };
        const load = res.Preload(path);
        this._load = load;
        load.On(() => {
            if (this._load !== load) return;
            if (!(load.GetResult() instanceof DrawingAsset)) {
                sprite.SetSprite(res, path, () => sprite.Frame && lay(sprite.Frame));
                return;
            }
            res.LoadPrefabAsync(path).Then((sheet) => {
                if (this._load !== load) return res.Recycle(sheet, true);
                this._sheet = sheet;
                sprite.Node.Add(sheet);
                lay(sheet);
            });
        });
    }

    /** Only when the next one comes: what was shown is still seen while its screen leaves. */
    private Clear() {
        this._sprite.Recycle(this._res);
        this._sprite.Node.Active = false;
        this._res.Recycle(this._sheet, true);
        this._sheet = undefined;
    }
}
