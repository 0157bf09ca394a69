import type { DisplayNode } from '../../engine/DisplayNode';
import { UICarouselProgressBar } from './UICarouselProgressBar';

/** A row of dots, one of which is the marker: it moves to the place of the page. */
export class UISimpleCarouselProgressBar extends UICarouselProgressBar {
    protected _handler: DisplayNode | null = null;

    override OnAfterIndexChanged(_last: number, current: number) {
        if (this._handler) this._handler.SiblingIndex = current;
    }
}
