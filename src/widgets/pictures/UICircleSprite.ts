import { Component } from '../../engine/Component';
import { Sprite } from '../../engine/Sprite';

/** Shows the sprite of its node through a round window with a soft edge. */
export class UICircleSprite extends Component {
    /** How far the edge fades inwards. This and the radius are parts of the node's height. */
    protected _blur = 0.01;
    protected _radius = 0.5;
    /** In parts of the node's width and height, from its upper left corner. */
    protected _center: readonly [x: number, y: number] = [0.5, 0.5];

    get blur() {
        return this._blur;
    }

    set blur(blur: number) {
        this._blur = blur;
        this.Cut();
    }

    get radius() {
        return this._radius;
    }

    set radius(radius: number) {
        this._radius = Math.min(1, Math.max(0, radius));
        this.Cut();
    }

    get center() {
        return this._center;
    }

    set center(center: readonly [x: number, y: number]) {
        this._center = center;
        this.Cut();
    }

    override OnLoad() {
        this.Cut();
    }

    private Cut() {
        const sprite = this.Node.GetComponent(Sprite);
        if (sprite) sprite.Porthole = { center: this._center, radius: this._radius, blur: this._blur };
    }
}
