import { Component } from '../../engine/Component';
import type { DisplayNode, Point } from '../../engine/DisplayNode';
import type { TouchEvent, TouchPhase } from '../../engine/TouchEvent';

const phases: readonly TouchPhase[] = ['touch-start', 'touch-move', 'touch-end', 'touch-cancel'];

/** A light that is wherever the finger is. What lies beneath has the touch too. */
export class UIElectricTorch extends Component {
    protected _handle: DisplayNode | null = null;

    SetHandlePos({ x, y }: Point) {
        this._handle?.MoveTo(x, y);
    }

    GetHandlePos(): Point {
        return { x: this._handle?.X ?? 0, y: this._handle?.Y ?? 0 };
    }

    override OnEnable() {
        for (const phase of phases) this.Node.On(phase, this.Follow, this, true);
    }

    override OnDisable() {
        this.Node.OffOwner(this);
    }

    private Follow(touch: TouchEvent) {
        if (touch.Stopped) return;
        touch.PassThrough = true;
        if (touch.Phase === 'touch-end' || touch.Phase === 'touch-cancel') return;
        this.SetHandlePos(this.Node.ToLocal({ x: touch.X, y: touch.Y }));
    }
}
