import type { Triangles } from '../../engine/Sprite';
import { Arc } from './Outline';
import { UISprite } from './UISprite';

/** Below 1 a part of the picture's width or height, otherwise a length. */
type Radius = readonly [wide: number, high: number];

interface Corners {
    readonly leftTop?: Radius;
    readonly rightTop?: Radius;
    readonly rightBottom?: Radius;
    readonly leftBottom?: Radius;
}

/** A picture whose corners are cut off along ellipses, each along its own. */
export class UIRoundCornerSprite extends UISprite {
    protected _corners: Corners = {};

    get Corners() {
        return this._corners;
    }

    set Corners(corners: Corners) {
        this._corners = corners;
        this.Changed();
    }

    override get Triangles(): Triangles {
        const { x, y, width, height } = this.Node.Box;
        const { leftTop, rightTop, rightBottom, leftBottom } = this._corners;
        const edge = [
            ...this.Round(rightTop, 1, 1, 0),
            ...this.Round(leftTop, 0, 1, 90),
            ...this.Round(leftBottom, 0, 0, 180),
            ...this.Round(rightBottom, 1, 0, 270),
        ];
        return {
            corners: edge,
            places: edge.map((corner) => ({ x: (corner.x - x) / width, y: 1 - (corner.y - y) / height })),
            // It has no dents, so a fan covers it.
            order: edge.flatMap((_, index) => (index > 1 ? [0, index - 1, index] : [])),
        };
    }

    /** `right` and `up` are 1 for the corner on that side; the edge goes round it from that angle on. */
    private Round([wide, high]: Radius = [0, 0], right: number, up: number, angle: number) {
        const { x, y, width, height } = this.Node.Box;
        const across = wide < 1 ? wide * width : Math.min(wide, width);
        const along = high < 1 ? high * height : Math.min(high, height);
        const middle = { x: x + across + right * (width - 2 * across), y: y + along + up * (height - 2 * along) };
        return Arc(middle.x, middle.y, across, along, angle, angle + 90, 8);
    }
}
