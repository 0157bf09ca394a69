import { UISlider } from '../sliders/UISlider';
import { UIScrollView } from './UIScrollView';

/** A slider that goes along with a scroll view, and scrolls it when the player drags the handle. */
export class UIScrollSlider extends UISlider {
    protected _scrollView: UIScrollView | null = null;
    /** While it is off, the two leave each other alone. */
    NeedSync = true;

    override OnEnable() {
        super.OnEnable();
        this.Node.On(UISlider.EventSlide, this.Scroll, this);
        this._scrollView?.Node.On(UIScrollView.EventScrolling, this.Follow, this);
        this.Follow();
    }

    override OnDisable() {
        super.OnDisable();
        this._scrollView?.Node.OffOwner(this);
    }

    private get IsUpright() {
        return this._direction === 'vertical';
    }

    private Follow() {
        const view = this._scrollView;
        if (view && this.NeedSync) this.Progress = this.IsUpright ? view.PercentVertical : view.PercentHorizontal;
    }

    private Scroll() {
        const view = this._scrollView;
        if (!view || !this.NeedSync) return;
        if (this.IsUpright) view.ScrollToPercentVertical(this.Progress);
        else view.ScrollToPercentHorizontal(this.Progress);
    }
}
