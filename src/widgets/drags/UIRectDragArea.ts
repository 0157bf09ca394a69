import type { DisplayNode, Point } from '../../engine/DisplayNode';
import { UIDragArea } from './UIDragArea';

/** Its node's box. What is larger than the area keeps to its upper right corner. */
export class UIRectDragArea extends UIDragArea {
    CalculatePosition(place: Point, item: DisplayNode, whole: boolean): Point {
        const area = item.Parent ? this.Node.BoxIn(item.Parent) : this.Node.WorldBox;
        const { x, y, width, height } = whole ? item.Box : { x: 0, y: 0, width: 0, height: 0 };
        return {
            x: Math.min(Math.max(place.x, area.x - x), area.x + area.width - x - width),
            y: Math.min(Math.max(place.y, area.y - y), area.y + area.height - y - height),
        };
    }
}
