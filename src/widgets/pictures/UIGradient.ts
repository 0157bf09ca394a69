import { Component } from '../../engine/Component';
import { Sprite } from '../../engine/Sprite';

export enum GradientDirection {
    Horizontal = 0,
    Vertical = 1,
    /** From the upper left corner. */
    PositiveDiagonal = 2,
    /** From the lower left corner. */
    NegativeDiagonal = 3,
}

/** The second colour's share at the upper left corner, and what it gains to the right and downwards. */
const shares: Readonly<Record<GradientDirection, readonly [number, number, number]>> = {
    [GradientDirection.Horizontal]: [0, 1, 0],
    [GradientDirection.Vertical]: [0, 0, 1],
    [GradientDirection.PositiveDiagonal]: [0, 0.5, 0.5],
    [GradientDirection.NegativeDiagonal]: [0.5, 0.5, -0.5],
};

/** Tints the node's picture in two colours that run into one another. */
export class UIGradient extends Component {
    protected _reverse = false;
    protected _direction = GradientDirection.Vertical;
    protected _from = '#ffffff';
    protected _to = '#ffffff';
    /** Moves the mixture: 1 leaves only the second colour. */
    protected _offset = 0;

    get reverse() {
        return this._reverse;
    }

    set reverse(reverse: boolean) {
        this._reverse = reverse;
        this.Apply();
    }

    get Direction() {
        return this._direction;
    }

    set Direction(direction: GradientDirection) {
        this._direction = direction;
        this.Apply();
    }

    get from() {
        return this._from;
    }

    set from(color: string) {
        this.SetGradient(color, this._to);
    }

    get to() {
        return this._to;
    }

    set to(color: string) {
        this.SetGradient(this._from, color);
    }

    get Offset() {
        return this._offset;
    }

    set Offset(offset: number) {
        this._offset = offset;
        this.Apply();
    }

    SetGradient(from: string, to: string, reverse = this._reverse) {
        this._from = from;
        this._to = to;
        this._reverse = reverse;
        this.Apply();
    }

    override Ready() {
        this.Apply();
    }

    private Apply() {
        const sprite = this.Node.GetComponent(Sprite);
        if (!sprite) return;
        const [corner, right, down] = shares[this._direction];
        const [from, to] = this._reverse ? [this._to, this._from] : [this._from, this._to];
        const isPlain = from === '#ffffff' && to === '#ffffff';
        sprite.Gradient = isPlain ? null : { from, to, share: [corner + this._offset, right, down] };
    }
}
