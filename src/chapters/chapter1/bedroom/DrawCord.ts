import type { Point } from '../../../engine/DisplayNode';
import type { Graphics } from '../../../engine/Graphics';

/** A cord from the drawing's origin to a plug that points upwards. It hangs steep at first, then runs out flat. */
export function DrawCord(graphics: Graphics, { x, y }: Point) {
    const end = { x, y: y - 5 };
    const bend = { x: 0.66 * end.x, y: 0.66 * end.y };
    const swing = { x: bend.x + 0.6 * (end.x - bend.x), y: bend.y + 0.2 * (end.y - bend.y) };
    graphics.Clear();
    for (const [color, width, alpha, drop] of [
        ['#1a1030', 18, 0.4, 14],
        ['#53388f', 18, 1, 0],
        ['#b9a6f0', 7, 1, -4],
    ] as const) {
        graphics
            .Move(0, -drop)
            .Curve(0, -drop, 0.4 * bend.x, 0.8 * bend.y - drop, bend.x, bend.y - drop)
            .Curve(bend.x, bend.y - drop, swing.x, swing.y - drop, end.x, end.y - drop)
            .Line(x, y - drop)
            .Stroke(color, width, alpha);
    }
}
