import { Component } from '../../../engine/Component';
import type { DisplayNode } from '../../../engine/DisplayNode';
import type { UISprite } from '../../../widgets/pictures/UISprite';
import type { LWorld } from './LWorld';

/** The can of pepper spray, as a button. */
export class VChaseSkill extends Component {
    /** Covers the button as far as it has to wait. */
    protected _cdMask: UISprite | null = null;
    /** Shown while it is worth pressing. */
    protected _reachNode: DisplayNode | null = null;
    /** Why it is not: nobody is near, or the can has just been used. */
    protected _farNode: DisplayNode | null = null;
    protected _emptyNode: DisplayNode | null = null;

    Show({ Player, CanHit }: LWorld) {
        if (this._cdMask) this._cdMask.Fill = { from: 'clockwise', start: 90, part: Player.CD };
        if (this._reachNode) this._reachNode.Active = CanHit;
        if (this._farNode) this._farNode.Active = Player.CanSpray && !CanHit;
        if (this._emptyNode) this._emptyNode.Active = !Player.CanSpray;
    }
}
