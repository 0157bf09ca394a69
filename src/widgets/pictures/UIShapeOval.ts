import type { Box, Point } from '../../engine/DisplayNode';
import { Arc } from './Outline';
import { UIShape } from './UIShape';

export class UIShapeOval extends UIShape {
    IsIn(point: Point) {
        const { x, y, width, height } = this.Node.BoxInParent;
        return Math.hypot((2 * (point.x - x)) / width - 1, (2 * (point.y - y)) / height - 1) <= 1;
    }

    protected Outline({ x, y, width, height }: Box): Point[] {
        return Arc(x + width / 2, y + height / 2, width / 2, height / 2, 180, -180, 48);
    }
}
