import { Component } from '../../../engine/Component';
import type { DisplayNode } from '../../../engine/DisplayNode';
import { Sprite } from '../../../engine/Sprite';

type Vector = readonly [x: number, y: number, z: number];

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

/**
 * A cube in space, made of six flat pictures: each hangs in a part that squeezes it, and is turned within. The
 * three that look away are hidden.
 */
export class UIMagicCube extends Component {
    /** Top, left, front, right, back, bottom. */
    protected _faces: readonly DisplayNode[] = [];
    /** Half an edge. */
    protected _reach = 120;
    /** Degrees at the start: about the upright axis, then about the level one. */
    protected _yaw = 0;
    protected _pitch = 0;
    private _axes: readonly Vector[] = [
        [1, 0, 0],
        [0, 1, 0],
        [0, 0, 1],
    ];

    override Ready() {
        this.Turn([0, 1, 0], (this._yaw * Math.PI) / 180);
        this.Turn([1, 0, 0], (this._pitch * Math.PI) / 180);
    }

    /** About an axis of the room, of length 1. */
    Turn([x, y, z]: Vector, radians: number) {
        const cos = Math.cos(radians);
        const sin = Math.sin(radians);
        this._axes = this._axes.map(([a, b, c]) => {
            const along = (x * a + y * b + z * c) * (1 - cos);
            return [
                a * cos + (y * c - z * b) * sin + x * along,
                b * cos + (z * a - x * c) * sin + y * along,
                c * cos + (x * b - y * a) * sin + z * along,
            ];
        });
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
        const [i, j, k] = this._axes as [Vector, Vector, Vector];
        return [i[0] * x + j[0] * y + k[0] * z, i[1] * x + j[1] * y + k[1] * z, i[2] * x + j[2] * y + k[2] * z];
    }
}
