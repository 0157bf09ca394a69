import { Component } from '../../engine/Component';
import type { DisplayNode } from '../../engine/DisplayNode';
import { UIScrollHelper } from './UIScrollHelper';
import type { UIScrollView } from './UIScrollView';

/** The shortest that a handle becomes. */
const Shortest = 24;

/** Shows which part of a sheet is seen, from the start and not only while it moves. A sheet that fits needs no bar. */
export class UIScrollBar extends Component {
    protected _scrollView: UIScrollView | null = null;
    protected _handle: DisplayNode | null = null;
    protected _direction: 'vertical' | 'horizontal' = 'vertical';
    private _helper?: UIScrollHelper;

    override LateUpdate() {
        const { _scrollView: scroll, _handle: handle } = this;
        if (!scroll || !handle) return;
        this._helper ??= new UIScrollHelper(scroll.View, scroll.Content);
        if (!this._helper.IsUpdate()) return;
        const [at, length] = this._direction === 'vertical' ? (['Y', 'Height'] as const) : (['X', 'Width'] as const);
        const part = scroll.View[length] / scroll.Content[length];
        const progress = this._direction === 'vertical' ? scroll.PercentVertical : scroll.PercentHorizontal;
        const bar = this.Node[length];
        handle.Active = part < 1;
        handle[length] = Math.max(Shortest, Math.min(1, part) * bar);
        handle[at] = (progress - 0.5) * (bar - handle[length]);
    }
}
