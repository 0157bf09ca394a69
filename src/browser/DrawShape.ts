import { Graphics as Shape } from 'pixi.js';
import type { ShapeStep } from '../engine/Graphics';

/** The renderer's shape for the stage's steps; y points up there and down here. */
export function DrawShape(steps: readonly ShapeStep[]) {
    const shape = new Shape();
    for (const step of steps) {
        switch (step.do) {
            case 'move':
                shape.moveTo(step.x, -step.y);
                break;
            case 'line':
                shape.lineTo(step.x, -step.y);
                break;
            case 'curve':
                shape.bezierCurveTo(step.x1, -step.y1, step.x2, -step.y2, step.x, -step.y);
                break;
            case 'rect':
                shape.roundRect(step.x, -step.y - step.height, step.width, step.height, step.radius);
                break;
            case 'close':
                shape.closePath();
                break;
            case 'fill':
                shape.fill({ color: step.color, alpha: step.alpha });
                break;
            case 'stroke':
                shape.stroke({ color: step.color, alpha: step.alpha, width: step.width, cap: 'round', join: 'round' });
                break;
            case 'cut':
                shape.cut();
                break;
        }
    }
    return shape;
}
