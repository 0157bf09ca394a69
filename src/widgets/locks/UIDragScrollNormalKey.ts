import { Log } from '../../core/Log';
import { UIDragScrollKey } from './UIDragScrollKey';

/** Nearer than this to its step, a picture stands on it at once. */
const Hair = 1;

/** A strip that slides up and down behind a window of one step's height. */
export class UIDragScrollNormalKey extends UIDragScrollKey {
    private _lowest = 0;

    protected override OnShow() {
        const { Height = 0, AnchorY = 0 } = this._target ?? {};
        this._lowest = Height * (AnchorY - 1);
        Log.Debug('UIDragScrollNormalKey OnShow');
    }

    protected override OnSetValue() {
        this.Place(this._lowest + this.Cell * this.KeyValue);
    }

    protected override OnDragScrollMoving(way: number) {
        const highest = this._lowest + this.Cell * (this._quantiles - 1);
        this.Place(Math.max(this._lowest, Math.min(highest, (this._target?.Y ?? 0) + way)));
    }

    protected override OnDragScrollEnd() {
        if (this._quantiles <= 1 || !this._target) return 0;
        const { Y: from } = this._target;
        const step = Math.round((from - this._lowest) / this.Cell);
        const to = this._lowest + step * this.Cell;
        if (Math.abs(to - from) > Hair) this.Snap(from, to, (y) => this.Place(y));
        else this.Place(to);
        Log.Debug(`OnDragEnd targetIndex:${step} fixIndex:${step}`);
        return step;
    }

    private get Cell() {
        return (this._target?.Height ?? 0) / this._quantiles;
    }

    private Place(y: number) {
        if (this._target) this._target.Y = y;
    }
}
