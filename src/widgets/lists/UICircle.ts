import type { Context } from '../../core/Context';
import type { Timer } from '../../core/time/Timer';
import { TimerMgr } from '../../core/time/TimerMgr';
import { CloneBranch, InstanceOf } from '../../engine/assets/Build';
import type { DisplayNode } from '../../engine/DisplayNode';
import type { TouchEvent } from '../../engine/TouchEvent';
import { Touchable } from '../Touchable';
import type { CircleItemCtrl } from './CircleItemCtrl';
import { UICircleItem } from './UICircleItem';

const SettleSteps = 20;
const SettleInterval = 20;
/** A finger that moves less only taps. */
const TapWay = 12;

/** What a wheel is filled with. */
export interface CircleSetup<Parts, Data> {
    /** Gets the named parts of its copy of the item. */
    readonly ctrl: new (
        index: number,
        parts: Parts,
        data: Data,
        context: Context,
    ) => CircleItemCtrl<Parts, Data>;
    /** Made once for each index. */
    readonly data: new () => Data;
    readonly context: Context;
    /** Fills an item's data. */
    readonly onData: (index: number, data: Data) => void;
    /** Another item is chosen: shows in the given nodes what belongs to it. */
    readonly onMatch: (index: number, matchNodes: readonly DisplayNode[]) => void;
}

/**
 * A wheel that turns under the finger, up and down. The item that comes into its window is the chosen one, and rests
 * in the middle of the right side when the finger has gone. An item that is tapped comes there by itself.
 */
export class UICircle extends Touchable {
    protected _radius = 100;
    /** Degrees for each unit that the finger moves up. */
    protected _delta = 0.2;
    /** The window, in degrees from the right side; from a greater to a smaller angle it goes across it. */
    protected _selectMinAngle = 0;
    protected _selectMaxAngle = 0;
    /** A pattern: only its copies are shown. */
    protected _item: UICircleItem | null = null;
    protected _content: DisplayNode | null = null;
    protected _matchNodes: readonly DisplayNode[] = [];

    private _angle = 0;
    private _selected = -1;
    private _make: ((index: number) => WheelItem) | null = null;
    private _onMatch: CircleSetup<unknown, unknown>['onMatch'] = () => {};
    private _items: WheelItem[] = [];
    private readonly _inWindow: boolean[] = [];
    private readonly _pool: UICircleItem[] = [];
    private _settling: Timer | null = null;

    /** Once, before the first `Count`; later setups are ignored. */
    SetUp<Parts extends object, Data>({ ctrl, data, context, onData, onMatch }: CircleSetup<Parts, Data>) {
        if (this._make) return;
        if (!this._content) throw new Error('预制上Content未挂载');
        if (!this._item) throw new Error('预制上Item未挂载');
        const pattern = this._item.Node;
        const sheet = this._content;
        const kept: Data[] = [];
        this._onMatch = onMatch;
        this._make = (index) => {
            const item = this._pool.pop() ?? copy(pattern);
            item.Node.Parent = sheet;
            item.Node.Active = true;
            kept[index] ??= new data();
            const datum = kept[index];
            onData(index, datum);
            const controller = new ctrl(index, InstanceOf(item.Node)?.Fields as Parts, datum, context);
            controller.OnRefresh();
            return { item, controller };
        };
    }

    get Count() {
        return this._items.length;
    }

    /** Makes all items anew. */
    set Count(count: number) {
        const make = this._make;
        if (!make) return;
        for (const { item } of this._items) {
            item.Node.Active = false;
            this._pool.push(item);
        }
        this._onMatch(0, this._matchNodes);
        this._items = Array.from({ length: count }, (_, index) => make(index));
        this.Place();
    }

    override Ready() {
        if (this._item) this._item.Node.Active = false;
    }

    /** Hidden on its way, it has come to rest when it is shown again. */
    override OnDisable() {
        super.OnDisable();
        this._settling?.Cancel();
        if (this._selected >= 0) this.Turn(-this.Step * this._selected);
    }

    protected override OnTouchStart(event: TouchEvent) {
        if (event.Stopped) return;
        event.Stopped = true;
        this._settling?.Cancel();
    }

    protected override OnTouchMove(event: TouchEvent) {
        if (event.Stopped) return;
        event.Stopped = true;
        this.Turn(this._angle + this._delta * event.DeltaY);
    }

    protected override OnTouchEnd(event: TouchEvent) {
        if (event.Stopped) return;
        event.Stopped = true;
        const isTap = Math.hypot(event.X - event.StartX, event.Y - event.StartY) < TapWay;
        this.Settle(isTap ? this.ItemAt(event) : undefined);
    }

    protected override OnTouchCancel(event: TouchEvent) {
        if (event.Stopped) return;
        event.Stopped = true;
        this.Settle();
    }

    /** The item in whose direction the finger is; none near the hub. */
    private ItemAt({ Place: finger }: TouchEvent) {
        const at = this._content?.ToLocal(finger);
        if (!at || Math.hypot(at.x, at.y) < this._radius / 2) return undefined;
        const angle = (Math.atan2(at.y, at.x) * 180) / Math.PI;
        return Math.round(turned(angle - this._angle) / this.Step) % this.Count;
    }

    /** Brings an item to the middle, the short way round. */
    private Settle(item = this._selected) {
        this._settling?.Cancel();
        const from = this._angle;
        const rest = -this.Step * item;
        const way = ((((rest - from + 180) % 360) + 360) % 360) - 180;
        if (way === 0) return;
        this._settling = TimerMgr.Instance.AddDelayLooperTimer(0, SettleInterval, SettleSteps, (count) =>
            this.Turn(from + (way * count) / SettleSteps),
        );
    }

    private get Step() {
        return 360 / this.Count;
    }

    private Turn(angle: number) {
        this._angle = turned(angle);
        this.Place();
    }

    private Place() {
        for (const [index, { item, controller }] of this._items.entries()) {
            const angle = turned(this._angle + this.Step * index);
            const turn = (angle * Math.PI) / 180;
            item.Node.MoveTo(this._radius * Math.cos(turn), this._radius * Math.sin(turn));
            const isIn = this.IsInWindow(angle);
            const wasIn = this._inWindow[index] ?? false;
            this._inWindow[index] = isIn;
            if (isIn) this._selected = index;
            if (isIn && !wasIn) {
                controller.OnEnterCenter();
                this._onMatch(index, this._matchNodes);
            } else if (wasIn && !isIn) {
                controller.OnExitCenter();
            }
        }
    }

    private IsInWindow(angle: number) {
        const { _selectMinAngle: min, _selectMaxAngle: max } = this;
        return min <= max ? angle >= min && angle <= max : angle >= min || angle <= max;
    }
}

interface WheelItem {
    readonly item: UICircleItem;
    readonly controller: CircleItemCtrl<unknown, unknown>;
}

function copy(pattern: DisplayNode) {
    const item = CloneBranch(pattern).GetComponent(UICircleItem);
    if (!item) throw new Error(`${pattern.Name} is no item of a wheel`);
    return item;
}

/** Within one turn, from 0. Rounded, so that an item that comes to rest at 0 is not a hair before a whole turn. */
function turned(angle: number) {
    const rounded = Math.round(angle * 1e6) / 1e6;
    return ((rounded % 360) + 360) % 360;
}
