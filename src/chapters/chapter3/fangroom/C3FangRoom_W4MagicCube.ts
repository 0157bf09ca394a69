import type { C3FangRoom_W4MagicCubeModel } from '#models';
import type { Point } from '../../../engine/DisplayNode';
import { C3, C3Ctrl, DefineView, UIKeys } from '../C3';
import type { UIMagicCube } from './UIMagicCube';
import { UIMagicCubeDrag } from './UIMagicCubeDrag';

/** It turns in steps of 3.6 degrees, one for each of these ways of the finger: so its near side goes with it. */
const Step = 0.02 * Math.PI;
const Stroke = 7.5;

/** A magic cube in the hand. Nobody has to solve it; one of its sides is worth a look. */
export class C3FangRoom_W4MagicCubeCtrl extends C3Ctrl<C3FangRoom_W4MagicCubeModel> {
    private _way: Point = { x: 0, y: 0 };

    /** `cube`: 1 or 2. A game that goes on shows the one that was looked at last. */
    OnShow(cube?: number) {
        const { cube1Node, cube2Node, UIMagicCubeDrag: area } = this.ViewModel;
        if (cube) C3.Progress.LastOpenMagicCubeIndex = cube;
        const isSecond = C3.Progress.LastOpenMagicCubeIndex === 2;
        cube1Node.Node.Active = !isSecond;
        cube2Node.Node.Active = isSecond;
        const shown = isSecond ? cube2Node : cube1Node;
        this.OnNode(area.Node, UIMagicCubeDrag.EventType.DragMove, (way) => this.Follow(shown, way as Point));
        this.OnNode(area.Node, 'touch-end', () => shown.Settle());
        this.OnNode(area.Node, 'touch-cancel', () => shown.Settle());
    }

    private Follow(cube: UIMagicCube, { x, y }: Point) {
        const way = { x: this._way.x + x, y: this._way.y + y };
        const length = Math.hypot(way.x, way.y);
        const steps = Math.floor(length / Stroke);
        if (steps) cube.Follow(way, steps * Step);
        const rest = steps ? 1 - (steps * Stroke) / length : 1;
        this._way = { x: way.x * rest, y: way.y * rest };
    }
}

export const C3FangRoom_W4MagicCube = DefineView(UIKeys.C3FangRoom_W4MagicCube, C3FangRoom_W4MagicCubeCtrl);
