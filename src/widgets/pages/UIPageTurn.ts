import { Component } from '../../engine/Component';
import type { DisplayNode } from '../../engine/DisplayNode';
import { Tween } from '../../engine/Tween';

/** Seconds until a page has gone over. */
const TurnTime = 0.4;

/** A book. Its pages lie on one another and turn about their own origins, which the drawing puts on the spine. */
export class UIPageTurn extends Component {
    /** In their order; the first lies open. */
    protected _pages: readonly DisplayNode[] = [];
    private _pageIdx = 0;
    private _turn: Tween<DisplayNode> | null = null;

    get PageIdx() {
        return this._pageIdx;
    }

    /** False when there is no further page. */
    NextPage() {
        return this.Turn(1);
    }

    /** False at the first page. */
    BackPage() {
        return this.Turn(-1);
    }

    /** A book that is put away in the middle of a turn lies open at the new page. */
    override OnDisable() {
        this.Lie();
    }

    /** The later page lies beneath; the earlier one folds away from it, or back over it. */
    private Turn(way: 1 | -1) {
        const target = this._pages[this._pageIdx + way];
        const current = this._pages[this._pageIdx];
        if (!target || !current) return false;
        this.Lie();
        this._pageIdx += way;
        target.Active = true;
        const leaf = way > 0 ? current : target;
        leaf.ScaleX = way > 0 ? 1 : 0;
        this._turn = new Tween(leaf)
            .To(TurnTime, { ScaleX: way > 0 ? 0 : 1 }, way > 0 ? 'quadIn' : 'quadOut')
            .Call(() => this.Lie())
            .Start();
        return true;
    }

    private Lie() {
        this._turn?.Stop();
        this._turn = null;
        for (const [index, page] of this._pages.entries()) {
            page.ScaleX = 1;
            page.Active = index === this._pageIdx;
        }
    }
}
