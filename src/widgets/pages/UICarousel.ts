import { Component } from '../../engine/Component';
import type { DisplayNode } from '../../engine/DisplayNode';
import type { TouchEvent } from '../../engine/TouchEvent';
import { Tween } from '../../engine/Tween';
import { UIButton } from '../buttons/UIButton';
import { KGUIEvent } from '../KGUIEvent';
import type { UICarouselProgressBar } from './UICarouselProgressBar';

/** How far a finger draws a page before the next one comes. */
const Reach = 70;

/** Pages side by side on one strip; the strip moves behind a window that shows one of them. A finger can draw it. */
export class UICarousel extends Component {
    protected _viewport: DisplayNode | null = null;
    protected _content: DisplayNode | null = null;
    protected _progressBar: UICarouselProgressBar | null = null;
    /** The buttons work only where there are both. */
    protected _prevBtn: UIButton | null = null;
    protected _nextBtn: UIButton | null = null;
    /** Otherwise the pages also turn by themselves, one each `interval` seconds. */
    protected _onlyClick = true;
    protected _interval = 5;
    /** Slides to a page in `duration` seconds instead of jumping there. */
    protected _needTween = true;
    protected _duration = 0.2;
    /** No button where there is no page. */
    protected _autoHideBtn = true;
    /** The buttons lead from the last page to the first, and back. */
    protected _loopChange = false;
    /** The page that the player or the clock has turned to; not told when a screen sets `Index`. */
    readonly OnIndexChanged = new KGUIEvent<[index: number]>();

    private _index = 0;
    private _lastIndex = -1;
    private _passed = 0;
    private _slide: Tween<DisplayNode> | null = null;

    /** How many pages the strip holds. */
    get Count() {
        const pages = (this._content?.Width ?? 0) / (this._viewport?.Width || 1);
        // Paint that reaches a little over the edge makes no page.
        return Math.max(1, Math.ceil(pages - 0.02));
    }

    get Index() {
        return this._index;
    }

    /** Shows a page at once; outside the strip, the nearest. */
    set Index(index: number) {
        this.ChangeTo(Math.min(this.Count - 1, Math.max(0, index)), false);
    }

    override OnEnable() {
        this._passed = 0;
        this.ShowButtons();
        this._progressBar?.OnPages(this.Count, this._index);
        this._viewport?.On('touch-start', this.OnTouch, this);
        this._viewport?.On('touch-move', this.OnDraw, this);
        this._viewport?.On('touch-end', this.OnLetGo, this);
        this._viewport?.On('touch-cancel', this.OnLetGo, this);
        if (!this._prevBtn || !this._nextBtn) return;
        this._prevBtn.Node.On(UIButton.EventClick, this.OnPrevious, this);
        this._nextBtn.Node.On(UIButton.EventClick, this.OnNext, this);
    }

    override OnDisable() {
        this._viewport?.OffOwner(this);
        this._prevBtn?.Node.OffOwner(this);
        this._nextBtn?.Node.OffOwner(this);
        if (this._slide) this.Arrive();
    }

    override Update(seconds: number) {
        if (this._onlyClick) return;
        this._passed += seconds;
        if (this._passed <= this._interval) return;
        this._passed -= this._interval;
        this.Turn(1, true);
    }

    /** Whether a finger turns the pages. */
    protected get CanBeDrawn() {
        return true;
    }

    protected get IsSliding() {
        return this._slide !== null;
    }

    private OnTouch(event: TouchEvent) {
        if (!this.CanBeDrawn) return;
        event.Stopped = true;
        if (this._slide) this.Arrive();
    }

    /** Where there is no page, the strip gives only a little. */
    private OnDraw({ X, StartX }: TouchEvent) {
        if (!this.CanBeDrawn) return;
        const pull = X - StartX;
        const isEnd = !this._loopChange && (pull > 0 ? this._index === 0 : this._index === this.Count - 1);
        if (this._content) this._content.X = this.PlaceOf(this._index) + (isEnd ? pull / 4 : pull);
    }

    private OnLetGo({ X, StartX }: TouchEvent) {
        if (!this.CanBeDrawn) return;
        this._passed = 0;
        const [pull, before] = [X - StartX, this._index];
        if (Math.abs(pull) > Reach) this.Turn(pull < 0 ? 1 : -1, this._loopChange);
        if (this._index === before && pull !== 0) this.Slide();
    }

    private OnPrevious() {
        this._passed = 0;
        this.Turn(-1, this._loopChange);
    }

    private OnNext() {
        this._passed = 0;
        this.Turn(1, this._loopChange);
    }

    protected Turn(step: number, loop: boolean) {
        const count = this.Count;
        const index = this._index + step;
        this.ChangeTo(loop ? (index + count) % count : Math.min(count - 1, Math.max(0, index)), this._needTween);
        this.OnIndexChanged.dispatch(this._index);
    }

    private ChangeTo(index: number, slide: boolean) {
        if (index === this._index) return;
        if (this._slide) this.EndSlide();
        this._lastIndex = this._index;
        this._index = index;
        this._progressBar?.OnBeforeIndexChanged(this._lastIndex, index);
        this.ShowButtons();
        if (slide) this.Slide();
        else this.Arrive();
    }

    /** From wherever the strip is to its page. */
    private Slide() {
        if (!this._content) return;
        this._slide = new Tween(this._content)
            .To(this._duration, { X: this.PlaceOf(this._index) }, 'quadOut')
            .Call(() => this.Arrive())
            .Start();
    }

    private Arrive() {
        if (this._content) this._content.X = this.PlaceOf(this._index);
        this.EndSlide();
    }

    private EndSlide() {
        this._slide?.Stop();
        this._slide = null;
        this._progressBar?.OnAfterIndexChanged(this._lastIndex, this._index);
    }

    /** Where the strip stands when the page's middle is in the middle of the window. */
    private PlaceOf(index: number) {
        if (!this._content || !this._viewport) return 0;
        const page = this._content.Width / this.Count;
        const middle = this._viewport.Box.x + this._viewport.Width / 2;
        return middle - this._content.Box.x - (index + 0.5) * page;
    }

    private ShowButtons() {
        if (!this._autoHideBtn || !this._prevBtn || !this._nextBtn) return;
        this._prevBtn.Node.Active = this._index > 0;
        this._nextBtn.Node.Active = this._index < this.Count - 1;
    }
}
