import type { SpriteFrame } from '../../engine/assets/Asset';
import { Sprite } from '../../engine/Sprite';
import type { AssetModule } from '../../res/AssetModule';
import { PictureLoad } from './PictureLoad';

/**
 * A picture that can be changed by its asset path. It belongs to `res`, a screen's `Context.Res` as a rule.
 *
 *     this.ViewModel.Icon.SetSprite(this.Context.Res, 'Items/Images/Item/item_7/spriteFrame');
 */
export class UISprite extends Sprite {
    private readonly _load = new PictureLoad();
    /** The example that the drawing shows in its place. */
    private _example: SpriteFrame | null = null;

    override Ready() {
        this._example = this.Frame;
    }

    /**
     * Shows the old picture until the new one is there; hidden before that, it stays with the old one. An example that
     * nobody has seen yet is no old picture.
     */
    SetSprite<Owner>(res: AssetModule, path: string, onShown?: (this: Owner) => void, owner?: Owner) {
        if (!this.HasStarted && this.Frame === this._example) this.Frame = null;
        this._load.Start(res, path, (frame) => {
            this.Frame = frame;
            onShown?.call(owner as Owner);
        });
    }

    /** Shows nothing any more and gives the picture back to `res`, which loaded it. */
    Recycle(res: AssetModule) {
        this._load.Cancel();
        const frame = this.Frame;
        this.Frame = null;
        if (frame) res.Recycle(frame);
    }

    override OnDisable() {
        this._load.Cancel();
    }
}
