import type { Box, DisplayNode } from '../../engine/DisplayNode';

/** Tells whoever draws only what can be seen of a sheet whether the sheet has moved or grown behind its window. */
export class UIScrollHelper {
    private _seen: Box | null = null;

    constructor(
        private readonly _viewport: DisplayNode,
        private readonly _content: DisplayNode,
    ) {}

    /** The sheet's box as the window sees it. */
    GetBound(): Box {
        return this._content.BoxIn(this._viewport);
    }

    /** Whether the box differs from the one at the last call; the first call says that it does. */
    IsUpdate() {
        const seen = this._seen;
        const now = this.GetBound();
        this._seen = now;
        return !seen || seen.x !== now.x || seen.y !== now.y || seen.width !== now.width || seen.height !== now.height;
    }
}
