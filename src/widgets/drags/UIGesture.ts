import { Component } from '../../engine/Component';
import type { TouchEvent } from '../../engine/TouchEvent';
import { GestureStatus } from './GestureStatus';

type Handler = (status: GestureStatus, event: TouchEvent) => void;

/** Tells one listener of each touch on its node, and lets what lies beneath have it, too. */
export class UIGesture extends Component {
    private _handler: Handler | null = null;

    /** In place of any other. */
    on<Owner>(handler: (this: Owner, status: GestureStatus, event: TouchEvent) => void, owner?: Owner) {
        this._handler = handler.bind(owner as Owner);
    }

    off() {
        this._handler = null;
    }

    override OnLoad() {
        this.Node.On('touch-start', (event) => this.Tell(GestureStatus.Start, event), this);
        this.Node.On('touch-move', (event) => this.Tell(GestureStatus.Move, event), this);
        this.Node.On('touch-end', (event) => this.Tell(GestureStatus.End, event), this);
        this.Node.On('touch-cancel', (event) => this.Tell(GestureStatus.Cancel, event), this);
    }

    private Tell(status: GestureStatus, event: TouchEvent) {
        event.PassThrough = true;
        this._handler?.(status, event);
    }
}
