import type { UIMultiSprite } from '../pictures/UIMultiSprite';
import { UIClickLockKey } from './UIClickLockKey';

/** A key that shows a picture for each value, in the same order. */
export class UIClickLockSpriteKey extends UIClickLockKey {
    protected _content: UIMultiSprite | null = null;

    protected ShowStep(index: number) {
        if (this._content) this._content.Index = index;
    }
}
