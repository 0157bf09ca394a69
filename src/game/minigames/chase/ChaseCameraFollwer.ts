import { Component } from '../../../engine/Component';
import type { DisplayNode } from '../../../engine/DisplayNode';

/**
 * The corridor, as a camera sees it. Its few pictures are all as wide as the screen, and each stands at that one of its
 * many places which is nearest to what is seen: so the corridor has no end on either side.
 */
export class ChaseCameraFollwer extends Component {
    protected _target: DisplayNode | null = null;
    /** From left to right; the second one stands in the middle of the corridor. */
    protected _walls: DisplayNode[] = [];
    /** Whether the camera keeps the target in the middle. */
    Follow = false;

    override LateUpdate() {
        const { Node } = this;
        if (this.Follow && this._target) Node.X = -this._target.X;
        const seen = -Node.X;
        const strip = Node.Width * this._walls.length;
        for (const [index, wall] of this._walls.entries()) {
            const place = (index - 1) * Node.Width;
            wall.X = place + Math.round((seen - place) / strip) * strip;
        }
    }
}
