import { Component } from '../../../engine/Component';
import type { TouchEvent } from '../../../engine/TouchEvent';

/** Tells its own node how far a finger has moved on it. */
export class UIMagicCubeDrag extends Component {
    static readonly EventType = { DragMove: 'DragMove' } as const;

    override OnEnable() {
        this.Node.On('touch-move', this.OnMove, this);
    }

    override OnDisable() {
        this.Node.OffOwner(this);
    }

    private OnMove({ DeltaX: x, DeltaY: y }: TouchEvent) {
        this.Node.Emit(UIMagicCubeDrag.EventType.DragMove, { x, y });
    }
}
