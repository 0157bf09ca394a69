import type { SpriteFrame } from '../../engine/assets/Asset';
import { Component } from '../../engine/Component';
import type { AssetModule } from '../../res/AssetModule';
import { PictureLoad } from './PictureLoad';
import type { UISprite } from './UISprite';

/** One picture on several sprites, used like a single `UISprite`. */
export class UICombinedSprite extends Component {
    protected _sprites: UISprite[] = [];
    private readonly _load = new PictureLoad();
    private _frame: SpriteFrame | null = null;

    SetSprite<Owner>(res: AssetModule, path: string, onShown?: (this: Owner) => void, owner?: Owner) {
        // What the drawing shows there is only an example, as long as nobody has seen it.
        if (!this.HasStarted && !this._frame) this.Show(null);
        this._load.Start(res, path, (frame) => {
            this.Show(frame);
            onShown?.call(owner as Owner);
        });
    }

    Recycle(res: AssetModule) {
        const frame = this._frame;
        if (!frame) return;
        this.Show(null);
        res.Recycle(frame);
    }

    override OnDisable() {
        this._load.Cancel();
    }

    private Show(frame: SpriteFrame | null) {
        this._frame = frame;
        for (const sprite of this._sprites) sprite.Frame = frame;
    }
}
