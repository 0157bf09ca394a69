import { Component } from '../../engine/Component';
import type { Box, DisplayNode, Point } from '../../engine/DisplayNode';

/** The items from `Begin` up to, not including, `End`. */
export interface VirtualLayoutIndex {
    readonly Begin: number;
    readonly End: number;
}

/** Where the items of a `UIFixedReuseList` stand on its sheet. All are as large as `item`, the one that was drawn. */
export abstract class UIVirtualLayout extends Component {
    /** Between two items. */
    protected _space = 0;

    /** Makes the sheet large enough for so many items. */
    abstract DoContainer(count: number, content: DisplayNode, item: DisplayNode): void;

    /** Which places show when the sheet stands so in its window; there may be fewer items than places. */
    abstract DoLayout(view: Box, content: Box, item: DisplayNode): VirtualLayoutIndex;

    abstract GetPosition(index: number, item: DisplayNode): Point;
}

/** `before`: how much of the sheet lies before the window; `pitch`: from one item to the next. */
export function PlacesInWindow(before: number, window: number, padding: number, pitch: number): VirtualLayoutIndex {
    // Items without a length would all show at once, however many there are.
    if (!(pitch > 0)) return { Begin: 0, End: 0 };
    const first = (before - padding) / pitch;
    const hair = 1e-6;
    return { Begin: Math.floor(first + hair), End: Math.ceil(first + window / pitch - hair) };
}
