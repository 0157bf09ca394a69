import { UILayout } from './UILayout';

/** Puts its children on a circle. */
export class UICircleLayout extends UILayout {
    protected _radius = 0;
    /** Degrees from one child to the next, and of the first from the right side. */
    protected _spaceAngle = 45;
    protected _offsetAngle = 0;

    get Radius() {
        return this._radius;
    }

    set Radius(radius: number) {
        this._radius = radius;
        this.UpdateLayout();
    }

    override UpdateLayout() {
        for (const [index, child] of this.Node.Children.entries()) {
            const turn = ((index * this._spaceAngle + this._offsetAngle) * Math.PI) / 180;
            child.MoveTo(this._radius * Math.cos(turn), this._radius * Math.sin(turn));
        }
    }
}
