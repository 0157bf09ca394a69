import { Component } from '../../../engine/Component';
import type { DisplayNode } from '../../../engine/DisplayNode';
import type { TouchEvent } from '../../../engine/TouchEvent';
import { Tween } from '../../../engine/Tween';
import { UIButton } from '../../../widgets/buttons/UIButton';
import { KGUIEvent } from '../../../widgets/KGUIEvent';

/** Seconds for one page. */
const TurnTime = 0.2;
/** From here on a touch pushes the strip, and from there on it turns the page. */
const Push = 24;
const Turn = 120;

/** A strip of photos that moves by one page at a time, by its arrows or pushed by a finger. */
export class UIAlbumView extends Component {
    protected _target: DisplayNode | null = null;
    protected _prevBtn: UIButton | null = null;
    protected _nextBtn: UIButton | null = null;
    /** Where the strip stands for each further page. */
    protected _stepValue = 100;
    protected _pageCount = 5;
    protected _tween = true;

    /** The player has turned to another page. */
    readonly OnIndexChanged = new KGUIEvent<[index: number]>();
    private _index = 0;
    private _movement: Tween | null = null;
    private _isPushed = false;

    get Index() {
        return this._index;
    }

    /** Opens the album there, without a movement. */
    set Index(index: number) {
        this.Choose(index);
        this.Place();
    }

    get IsLast() {
        return this._index === this._pageCount - 1;
    }

    override OnEnable() {
        this._prevBtn?.Node.On(UIButton.EventClick, () => this.GoTo(this._index - 1), this);
        this._nextBtn?.Node.On(UIButton.EventClick, () => this.GoTo(this._index + 1), this);
        // Heard before the photos, some of which can be tapped.
        this.Node.On('touch-start', this.OnTouchStart, this, true);
        this.Node.On('touch-move', this.OnTouchMove, this, true);
        this.Node.On('touch-end', this.OnTouchEnd, this, true);
        this.Node.On('touch-cancel', this.OnTouchEnd, this, true);
        this.Choose(this._index);
    }

    override OnDisable() {
        for (const node of [this.Node, this._prevBtn?.Node, this._nextBtn?.Node]) node?.OffOwner(this);
        this.Place();
    }

    private Choose(index: number) {
        this._index = Math.min(Math.max(index, 0), this._pageCount - 1);
        if (this._prevBtn) this._prevBtn.Node.Active = this._index > 0;
        if (this._nextBtn) this._nextBtn.Node.Active = !this.IsLast;
    }

    private GoTo(index: number) {
        const before = this._index;
        this.Choose(index);
        this.Slide();
        if (this._index !== before) this.OnIndexChanged.dispatch(this._index);
    }

    private get Goal() {
        return this._index * this._stepValue;
    }

    private Slide() {
        this._movement?.Stop();
        if (!this._target || !this._tween) this.Place();
        else this._movement = new Tween(this._target).To(TurnTime, { X: this.Goal }, 'quadOut').Start();
    }

    private Place() {
        this._movement?.Stop();
        if (this._target) this._target.X = this.Goal;
    }

    private OnTouchStart() {
        this._isPushed = false;
    }

    private OnTouchMove(event: TouchEvent) {
        const way = event.X - event.StartX;
        if (!this._isPushed && Math.abs(way) > Push) {
            this._isPushed = true;
            this.Node.Stage?.Pointer.Claim(event.Id, this.Node);
        }
        if (!this._isPushed || !this._target) return;
        event.Stopped = true;
        this._movement?.Stop();
        this._target.X = this.Goal + way;
    }

    private OnTouchEnd(event: TouchEvent) {
        if (!this._isPushed) return;
        this._isPushed = false;
        event.Stopped = true;
        const way = event.X - event.StartX;
        const pages = Math.abs(way) > Turn ? Math.sign(way) * Math.sign(this._stepValue) : 0;
        this.GoTo(this._index + pages);
    }
}
