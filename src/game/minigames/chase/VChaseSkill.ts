import { Component } from '../../../engine/Component';
import type { UISprite } from '../../../widgets/UISprite';

export class VChaseSkill extends Component {
    /** Covers the button as far as it has to wait. */
    protected _cdMask: UISprite | null = null;

    SyncProgress(part: number) {
        if (this._cdMask) this._cdMask.Fill = { from: 'clockwise', start: 90, part };
    }
}
