import type { DisplayNode } from '../../engine/DisplayNode';

export enum EType {
    Horizontal = 0,
    Vertical = 1,
}

interface Options {
    readonly size: number;
    readonly space: number;
    readonly maxScale: number;
    readonly minScale: number;
}

/**
 * Where the items of a ring stand: the one at the index in the middle and in front, its neighbours smaller beside it.
 * Half an index is half the way to the next item, and the last is the neighbour of the first.
 */
export class UISwiperLayout {
    private _items: readonly DisplayNode[] = [];
    private _index = 0;
    /** The item nearest to the middle. */
    private _centre = -1;

    constructor(
        private readonly _type: EType,
        private readonly _options: Options,
    ) {}

    /** From one item's middle to the next. */
    get Interval() {
        return this._options.size + this._options.space;
    }

    get Index() {
        return this._index;
    }

    get Items() {
        return this._items;
    }

    Setup(items: readonly DisplayNode[], index = 0) {
        this._items = items;
        this._centre = -1;
        this.UpdateIndex(index);
    }

    Add(...items: readonly DisplayNode[]) {
        this.Setup([...this._items, ...items], this._index);
    }

    UpdateIndex(index: number) {
        const { length } = this._items;
        if (!length) return;
        this._index = ((index % length) + length) % length;
        const centre = Math.round(this._index) % length;
        const needsOrder = centre !== this._centre;
        this._centre = centre;
        this.Layout(needsOrder);
    }

    /** Steps from the middle to an item, the shorter way round. */
    StepsTo(item: number) {
        const { length } = this._items;
        const steps = item - this._index;
        return Math.abs(steps) > length / 2 ? steps - Math.sign(steps) * length : steps;
    }

    private Layout(needsOrder: boolean) {
        const { maxScale, minScale } = this._options;
        const placed = this._items.map((node, item) => ({ node, steps: this.StepsTo(item) }));
        for (const { node, steps } of placed) {
            node[this._type === EType.Vertical ? 'Y' : 'X'] = steps * this.Interval;
            node.Scale = maxScale + (minScale - maxScale) * Math.min(1, Math.abs(steps));
        }
        if (!needsOrder) return;
        placed.sort((one, other) => Math.abs(one.steps) - Math.abs(other.steps));
        for (const { node } of placed) node.SiblingIndex = 0;
    }
}
