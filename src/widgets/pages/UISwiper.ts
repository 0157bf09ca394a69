import type { DisplayNode } from '../../engine/DisplayNode';
import type { TouchEvent } from '../../engine/TouchEvent';
import { Tween } from '../../engine/Tween';
import { Touchable } from '../Touchable';
import { EType, UISwiperLayout } from './UISwiperLayout';

/** Seconds in which the ring comes to rest. */
const SettleTime = 0.2;
/** A finger that has moved less has tapped. */
const Slack = 10;

/** A ring of cards that a finger draws past; a tap on a card at the side fetches it. */
export class UISwiper extends Touchable {
    protected _direction = EType.Horizontal;
    /** Of an item, along the way. */
    protected _size = 0;
    /** Between two items. */
    protected _space = 0;
    /** Of the item in the middle, and of those a step away or more. */
    protected _maxScale = 1;
    protected _minScale = 0.8;
    /** What is in the middle at first. */
    protected _index = 0;
    protected _items: readonly DisplayNode[] = [];
    private _layout?: UISwiperLayout;
    private _settling: Tween | null = null;

    /** Until it is hidden. */
    Add(...items: readonly DisplayNode[]) {
        this.Stop();
        this.Layout.Add(...items);
    }

    /** Puts a card in the middle at once. */
    Show(index: number) {
        this.Stop();
        this.Layout.UpdateIndex(index);
    }

    override OnEnable() {
        this.Layout.Setup(this._items, this._index);
        super.OnEnable();
    }

    override OnDisable() {
        this.Stop();
        super.OnDisable();
    }

    private get Layout() {
        const { _direction: direction, _size: size, _space: space, _maxScale: maxScale, _minScale: minScale } = this;
        this._layout ??= new UISwiperLayout(direction, { size, space, maxScale, minScale });
        return this._layout;
    }

    private Stop() {
        this._settling?.Stop();
    }

    protected override OnTouchStart(event: TouchEvent) {
        if (event.Stopped) return;
        event.Stopped = true;
        this.Stop();
    }

    protected override OnTouchMove(event: TouchEvent) {
        if (event.Stopped) return;
        event.Stopped = true;
        const way = this._direction === EType.Vertical ? event.DeltaY : event.DeltaX;
        this.Layout.UpdateIndex(this.Layout.Index - way / this.Layout.Interval);
    }

    protected override OnTouchEnd(event: TouchEvent) {
        if (event.Stopped) return;
        event.Stopped = true;
        const { X: x, Y: y, StartX, StartY } = event;
        const isTap = event.Phase === 'touch-end' && Math.hypot(x - StartX, y - StartY) < Slack;
        const tapped = this.Layout.Items.findIndex((item) => isTap && item.Contains(item.ToLocal({ x, y })));
        const { Index } = this.Layout;
        this.Settle(tapped < 0 ? Math.round(Index) - Index : this.Layout.StepsTo(tapped));
    }

    private Settle(steps: number) {
        const from = this.Layout.Index;
        this._settling = new Tween(this.Node)
            .Run(SettleTime, (part) => this.Layout.UpdateIndex(from + steps * part))
            .Start();
    }
}
