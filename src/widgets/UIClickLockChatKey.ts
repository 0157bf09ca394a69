import { UIClickLockKey } from './UIClickLockKey';
import type { UILabel } from './UILabel';

/** A key that shows its value as it is written. */
export class UIClickLockChatKey extends UIClickLockKey {
    protected _content: UILabel | null = null;

    protected ShowStep() {
        if (this._content) this._content.Text = this.Result;
    }
}
