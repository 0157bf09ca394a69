import type { Point } from '../../engine/DisplayNode';
import type { TouchEvent } from '../../engine/TouchEvent';
import { Touchable } from '../Touchable';
import type { UIDragArea } from './UIDragArea';

/**
 * Something that follows the finger within an area. Its node tells of the start, of each move and of the end, each
 * with its place in world space.
 *
 *     <g id="Magnet" class="UIDragItem"><metadata>{ "UIDragItem": { "area": "#Picture" } }</metadata>…</g>
 *
 *     this.OnNode(this.ViewModel.Magnet.Node, UIDragItem.EventType.DragMove, this.Follow);
 */
export class UIDragItem extends Touchable {
    static readonly EventType = { DragStart: 'DragStart', DragMove: 'DragMove', DragEnd: 'DragEnd' } as const;

    protected _area: UIDragArea | null = null;
    /** The whole thing stays in the area, not only its origin. */
    protected _boundary = false;
    protected _interactive = true;
    private _finger: Point = { x: 0, y: 0 };

    get Interactive() {
        return this._interactive;
    }

    set Interactive(interactive: boolean) {
        this._interactive = interactive;
    }

    protected override OnTouchStart(event: TouchEvent) {
        if (!this._interactive) return;
        this._finger = this.Node.InParent(event.Place);
        this.Tell('DragStart');
    }

    protected override OnTouchMove(event: TouchEvent) {
        if (event.Stopped || !this._interactive) return;
        this.Follow(event);
        this.Tell('DragMove');
    }

    protected override OnTouchEnd(event: TouchEvent) {
        if (!this._interactive) return;
        this.Follow(event);
        this.Tell('DragEnd');
    }

    private Follow(event: TouchEvent) {
        const { Node: node } = this;
        const finger = this.Node.InParent(event.Place);
        const place = { x: node.X + finger.x - this._finger.x, y: node.Y + finger.y - this._finger.y };
        this._finger = finger;
        const { x, y } = this._area?.CalculatePosition(place, node, this._boundary) ?? place;
        node.MoveTo(x, y);
    }

    private Tell(event: keyof typeof UIDragItem.EventType) {
        this.Node.Emit(event, this.Node.ToWorld({ x: 0, y: 0 }));
    }
}
