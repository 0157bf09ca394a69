import { Component } from '../engine/Component';
import type { TouchEvent } from '../engine/TouchEvent';

/** What a finger takes hold of: hears a touch from its start to its end, while it is shown. */
export abstract class Touchable extends Component {
    override OnEnable() {
        this.Node.Invites = true;
        this.Node.On('touch-start', this.OnTouchStart, this);
        this.Node.On('touch-move', this.OnTouchMove, this);
        this.Node.On('touch-end', this.OnTouchEnd, this);
        this.Node.On('touch-cancel', this.OnTouchCancel, this);
    }

    override OnDisable() {
        this.Node.OffOwner(this);
    }

    protected abstract OnTouchStart(event: TouchEvent): void;
    protected abstract OnTouchMove(event: TouchEvent): void;
    protected abstract OnTouchEnd(event: TouchEvent): void;

    /** The system has taken the finger away: an end like any other, to whom it makes no difference. */
    protected OnTouchCancel(event: TouchEvent) {
        this.OnTouchEnd(event);
    }
}
