import type { UISprite } from '../pictures/UISprite';
import { UIClickLockKey } from './UIClickLockKey';

/** A key that shows a colour for each value. Its picture is drawn white. */
export class UIClickLockSpriteColorKey extends UIClickLockKey {
    protected _content: UISprite | null = null;
    protected _colors: readonly string[] = [];

    protected ShowStep(index: number) {
        if (this._content) this._content.Color = this._colors[index] ?? '#ffffff';
    }
}
