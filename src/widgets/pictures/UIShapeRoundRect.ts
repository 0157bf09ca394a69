import type { Box, Point } from '../../engine/DisplayNode';
import { Arc } from './Outline';
import { UIShapeRectangle } from './UIShapeRectangle';

/** A rectangle that looks round at its corners; touches count there too. */
export class UIShapeRoundRect extends UIShapeRectangle {
    /** The corners' radius, as a part of half the shorter side. */
    protected _round = 0;

    protected override Outline(box: Box): Point[] {
        const radius = (Math.min(box.width, box.height) * this._round) / 2;
        if (radius === 0) return super.Outline(box);
        const left = box.x + radius;
        const right = box.x + box.width - radius;
        const low = box.y + radius;
        const high = box.y + box.height - radius;
        return [
            ...Arc(left, high, radius, radius, 180, 90, 8),
            ...Arc(right, high, radius, radius, 90, 0, 8),
            ...Arc(right, low, radius, radius, 0, -90, 8),
            ...Arc(left, low, radius, radius, -90, -180, 8),
        ];
    }
}
