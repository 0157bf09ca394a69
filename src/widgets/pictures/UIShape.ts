import { Component } from '../../engine/Component';
import type { Box, Point } from '../../engine/DisplayNode';
import type { Graphics } from '../../engine/Graphics';
import { ClampInto } from './Outline';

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
        drawing.Polygon(this.Outline(this.Node.BoxInParent).map((point) => ClampInto(point, area)));
        if (reverse) drawing.Fill(color);
        else drawing.Cut();
    }
}
