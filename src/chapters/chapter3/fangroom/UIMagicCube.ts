import { Component } from '../../../engine/Component';
import type { DisplayNode, Point } from '../../../engine/DisplayNode';
import { Sprite } from '../../../engine/Sprite';
import { Tween } from '../../../engine/Tween';
import { Follow, type Pose, PoseOf, RestOf, Turn, type Vector } from './CubePose';

/** Where each face looks, and where its right and its upper edge lie; x to the right, y up, z to the eye. */
const Sides: readonly (readonly [out: Vector, right: Vector, up: Vector])[] = [
    [
        [0, 1, 0],
        [1, 0, 0],
        [0, 0, -1],
    ],
    [
        [-1, 0, 0],
        [0, 0, 1],
        [0, 1, 0],
    ],
    [
        [0, 0, 1],
        [1, 0, 0],
        [0, 1, 0],
    ],
    [
        [1, 0, 0],
        [0, 0, -1],
        [0, 1, 0],
    ],
    [
        [0, 0, -1],
        [-1, 0, 0],
        [0, 1, 0],
    ],
    [
        [0, -1, 0],
        [1, 0, 0],
        [0, 0, 1],
    ],
];

/** Seconds in which it comes to rest. */
const RestTime = 0.25;

/**
 * A cube in space, made of six flat pictures: each hangs in a part that squeezes it, and is turned within. The
 * three that look away are hidden.
 */
export class UIMagicCube extends Component {
    /** Top, left, front, right, back, bottom. */
    protected _faces: readonly DisplayNode[] = [];
    /** Half an edge. */
    protected _reach = 120;
    /** Quarter turns about the level axis, in which it lies at first. */
    protected _tips = 0;
    private _pose: Pose = PoseOf(0);
    private _settling?: Tween;

    override Ready() {
        this.Show(PoseOf(this._tips));
    }

    override OnDisable() {
        this._settling?.Stop();
        this.Show(RestOf(this._pose).rest);
    }

    /** Its near side goes with the finger. */
    Follow(way: Point, radians: number) {
        this._settling?.Stop();
        this.Show(Follow(this._pose, way, radians));
    }

    /** Whoever lets go sees it come to lie on the nearest side. */
    Settle() {
        const { _pose: pose } = this;
        const { rest, axis, radians } = RestOf(pose);
        this._settling?.Stop();
        this._settling = new Tween(this.Node)
            .Run(RestTime, (part) => this.Show(Turn(pose, axis, part * radians)), 'quadOut')
            .Call(() => this.Show(rest))
            .Start();
    }

    private Show(pose: Pose) {
        this._pose = pose;
        for (const [index, face] of this._faces.entries()) this.Lay(face, Sides[index] ?? Sides[0]);
    }

    private Lay(face: DisplayNode, [out, right, up]: (typeof Sides)[number]) {
        const [x, y, depth] = this.Place(out);
        face.Active = depth > 0.01;
        const [a, b] = this.Place(right);
        const [c, d] = this.Place(up);
        // a turn, a stretch, another turn: every slanted square is made of these
        const sum = Math.atan2(b - c, a + d);
        const difference = Math.atan2(b + c, a - d);
        const wide = Math.hypot(a + d, b - c) / 2;
        const high = Math.hypot(a - d, b + c) / 2;
        face.MoveTo(x * this._reach, y * this._reach);
        face.Angle = ((sum + difference) * 90) / Math.PI;
        face.ScaleX = wide + high;
        face.ScaleY = wide - high;
        const [picture] = face.Children;
        if (!picture) return;
        picture.Angle = ((sum - difference) * 90) / Math.PI;
        const sprite = picture.GetComponent(Sprite);
        const tone = Math.round(255 * (0.87 + 0.13 * Math.max(y, -x / 2))).toString(16);
        if (sprite) sprite.Color = `#${tone}${tone}${tone}`;
    }

    private Place([x, y, z]: Vector): Vector {
        const [i, j, k] = this._pose;
        return [i[0] * x + j[0] * y + k[0] * z, i[1] * x + j[1] * y + k[1] * z, i[2] * x + j[2] * y + k[2] * z];
    }
}
