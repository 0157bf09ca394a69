import { Component } from '../../engine/Component';
import type { Box, DisplayNode } from '../../engine/DisplayNode';
import type { TouchEvent } from '../../engine/TouchEvent';
import { GestureStatus } from './GestureStatus';

/**
 * Moves a node as far as the finger moves, wherever the touch began on its own node. One listener hears of each phase.
 * Something that has to stay within an area is a `UIDragItem`.
 */
export class UIDrag extends Component {
    /** What moves; absent: its own node. */
    protected _dragItem: DisplayNode | null = null;
    /** Where a finger has to be to move it, in world space; without a size: anywhere. */
    protected _dragAreaRect: Box = { x: 0, y: 0, width: 0, height: 0 };
    protected _interactive = true;
    private _tell: ((status: GestureStatus) => void) | null = null;
    private _isHeld = false;

    get DragItem() {
        return this._dragItem ?? this.Node;
    }

    set Interactive(interactive: boolean) {
        this._interactive = interactive;
    }

    SetDragCallback<Owner>(callback: (this: Owner, status: GestureStatus) => void, owner: Owner) {
        this._tell = (status) => callback.call(owner, status);
    }

    ClearDraggingCallback() {
        this._tell = null;
    }

    override OnEnable() {
        this.Node.On('touch-start', (event) => this.OnTouch(event, GestureStatus.Start), this);
        this.Node.On('touch-move', (event) => this.OnTouch(event, GestureStatus.Move), this);
        this.Node.On('touch-end', (event) => this.OnTouch(event, GestureStatus.End), this);
        this.Node.On('touch-cancel', (event) => this.OnTouch(event, GestureStatus.Cancel), this);
    }

    override OnDisable() {
        this.Node.OffOwner(this);
        this._isHeld = false;
    }

    private OnTouch(event: TouchEvent, status: GestureStatus) {
        const begins = status === GestureStatus.Start;
        if (event.Stopped || !this._interactive || !(begins || this._isHeld)) return;
        if (status === GestureStatus.Move && !this.Move(event)) return;
        this._isHeld = begins || status === GestureStatus.Move;
        event.Stopped = true;
        this._tell?.(status);
    }

    private Move({ X: x, Y: y, DeltaX, DeltaY }: TouchEvent) {
        const { x: left, y: bottom, width, height } = this._dragAreaRect;
        const isInside = x >= left && x <= left + width && y >= bottom && y <= bottom + height;
        if (width > 0 && height > 0 && !isInside) return false;
        const { DragItem: item } = this;
        item.MoveTo(item.X + DeltaX, item.Y + DeltaY);
        return true;
    }
}
