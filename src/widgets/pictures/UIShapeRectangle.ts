import type { Box, Point } from '../../engine/DisplayNode';
import { UIShape } from './UIShape';

export class UIShapeRectangle extends UIShape {
    IsIn({ x, y }: Point) {
        const box = this.Node.BoxInParent;
        return x >= box.x && x <= box.x + box.width && y >= box.y && y <= box.y + box.height;
    }

    protected Outline({ x, y, width, height }: Box): Point[] {
        return [
            { x, y },
            { x, y: y + height },
            { x: x + width, y: y + height },
            { x: x + width, y },
        ];
    }
}
