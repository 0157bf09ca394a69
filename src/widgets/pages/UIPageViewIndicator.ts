import { CloneBranch } from '../../engine/assets/Build';
import type { DisplayNode } from '../../engine/DisplayNode';
import { UICarouselProgressBar } from './UICarouselProgressBar';

/** Of a page that is not open. */
const Faint = 100;

/** A dot for each page: copies of the one that is drawn. That of the open page is bright. */
export class UIPageViewIndicator extends UICarouselProgressBar {
    protected _dot: DisplayNode | null = null;
    private _dots: readonly DisplayNode[] = [];

    override OnPages(count: number, current: number) {
        const first = this._dot;
        if (!first) return;
        for (const dot of this._dots.slice(1)) dot.Destroy();
        const copies = Array.from({ length: count - 1 }, () => CloneBranch(first));
        first.Parent?.Add(...copies);
        this._dots = [first, ...copies];
        this.OnAfterIndexChanged(current, current);
    }

    override OnAfterIndexChanged(_last: number, current: number) {
        for (const [index, dot] of this._dots.entries()) dot.Opacity = index === current ? 255 : Faint;
    }
}
