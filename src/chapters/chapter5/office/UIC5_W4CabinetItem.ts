import { Component } from '../../../engine/Component';
import { Tween } from '../../../engine/Tween';

/** A letter opener that slides through the cabinet's grid. */
export class UIC5_W4CabinetItem extends Component {
    /** The cell in which it stands. */
    Index = 0;
    private _tween?: Tween;

    Select() {
        this.Node.SiblingIndex = Number.POSITIVE_INFINITY;
        this.Grow(1.1);
    }

    UnSelect() {
        this.Grow(1);
    }

    override OnEnable() {
        this.Node.Scale = 1;
    }

    override OnDisable() {
        this._tween?.Stop();
    }

    private Grow(scale: number) {
        this._tween?.Stop();
        this._tween = new Tween(this.Node).To(0.2, { ScaleX: scale, ScaleY: scale }, 'quadOut').Start();
    }
}
