import { Component } from '../engine/Component';
import type { Box, Point } from '../engine/DisplayNode';
import type { Graphics } from '../engine/Graphics';

/** Says where the hole of an overlay is. It stands on a child of the overlay, whose place and size it takes. */
export abstract class UIShape extends Component {
    /** Whether a point of the overlay's own space lies in the hole. */
    abstract IsIn(point: Point): boolean;

    /** The shape's corners, one after the other. */
    protected abstract Outline(box: Box): Point[];

    SetSize(width: number, height: number) {
        this.Node.Resize(width, height);
    }

    /** Fills the area around the shape, or with `reverse` only the shape. */
    OnDrawShape(drawing: Graphics, area: Box, color: string, reverse: boolean) {
        if (!reverse) drawing.Rect(area.x, area.y, area.width, area.height).Fill(color);
        for (const [index, { x, y }] of this.Outline(this.Node.BoxInParent).entries()) {
            const inX = Math.min(area.x + area.width, Math.max(area.x, x));
            const inY = Math.min(area.y + area.height, Math.max(area.y, y));
            if (index === 0) drawing.Move(inX, inY);
            else drawing.Line(inX, inY);
        }
        drawing.Close();
        if (reverse) drawing.Fill(color);
        else drawing.Cut();
    }
}

/** The points of an arc, from one angle to another in degrees. */
export function Arc(x: number, y: number, wide: number, high: number, from: number, to: number, segments: number) {
    return Array.from({ length: segments + 1 }, (_, index): Point => {
        const angle = ((from + ((to - from) * index) / segments) * Math.PI) / 180;
        return { x: x + wide * Math.cos(angle), y: y + high * Math.sin(angle) };
    });
}
