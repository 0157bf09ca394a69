import type { Box } from '../engine/DisplayNode';
import type { PieceData } from '../engine/Drawing';

/**
 * Where the paint of a picture lies that is stretched to a node's box; y points down. Paint reaches a little beyond what
 * it was drawn for, and where borders keep their size, no further than that.
 */
export function PlaceOfPaint({ at, box: drawn }: PieceData, { x, y, width, height }: Box, keepsBorders: boolean): Box {
    const stretch = (now: number, before: number) => {
        const times = before ? now / before : 1;
        return keepsBorders ? Math.min(1, times) : times;
    };
    const wide = stretch(width, drawn[2]);
    const high = stretch(height, drawn[3]);
    return {
        x: x + (at[0] - drawn[0]) * wide,
        y: -(y + height + (at[1] + at[3] - drawn[1] - drawn[3]) * high),
        width: width + (at[2] - drawn[2]) * wide,
        height: height + (at[3] - drawn[3]) * high,
    };
}
