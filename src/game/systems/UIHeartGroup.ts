import { Component } from '../../engine/Component';
import type { UIHeartItem } from './UIHeartItem';

/** The row of hearts. */
export class UIHeartGroup extends Component {
    protected _items: UIHeartItem[] = [];
    private _lastCount = 0;

    get Items(): readonly UIHeartItem[] {
        return this._items;
    }

    Initialize(count: number) {
        if (count > this._items.length) throw new Error(`too many hearts: ${count}/${this._items.length}`);
        for (const [index, item] of this._items.entries()) item.SetState(index < count);
        this._lastCount = count;
    }

    /** Hearts that went since the last time break if `animate` is set; those that came are just there. */
    SetCount(count: number, animate: boolean) {
        const before = this._lastCount;
        this._lastCount = count;
        for (const item of this._items.slice(count, before)) item.SetState(false, animate);
        for (const item of this._items.slice(before, count)) item.SetState(true);
    }
}
