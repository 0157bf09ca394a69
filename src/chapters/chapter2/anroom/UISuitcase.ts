import { Component } from '../../../engine/Component';
import type { DisplayNode, Point } from '../../../engine/DisplayNode';
import { host } from '../../../engine/Engine';
import { Tween } from '../../../engine/Tween';
import type { UIDragItem } from '../../../widgets/drags/UIDragItem';
import { UIIndexDragGroup } from '../../../widgets/drags/UIIndexDragGroup';
import { C2 } from '../C2';

/** A loose thing, and the cells that are meant for its kind. */
export interface UISuitcaseItem {
    readonly Item: UIDragItem;
    readonly TargetCell: readonly DisplayNode[];
}

export interface SuitcaseCell {
    readonly place: Point;
    readonly isFree: boolean;
}

const DragScale = 1.1;
const TurnTime = 0.2;
const middle: Point = { x: 0, y: 0 };

/** The cell that catches a thing: the first that is near enough, unless something lies in it. */
export function CatchingCell<Cell extends SuitcaseCell>(place: Point, cells: readonly Cell[], distance: number) {
    const near = cells.find((cell) => Math.hypot(cell.place.x - place.x, cell.place.y - place.y) < distance);
    return near?.isFree ? near : undefined;
}

/** Things that lie about, and a suitcase with a place for each. */
export class UISuitcase extends Component {
    /** In front of all: holds what is being dragged. */
    protected _outSpaceNode: DisplayNode | null = null;
    protected _itemDragNode: DisplayNode | null = null;
    protected _suitcaseItems: readonly UISuitcaseItem[] = [];
    /** A thing that is let go nearer than this to a cell is caught. */
    protected _distance = 20;
    /** Degrees by which each thing lies askew. */
    private _tilts: readonly number[] = [];
    private _drags?: UIIndexDragGroup;
    private _packed = 0;
    private _onSucceed: (() => void) | null = null;

    /** Called once, when the last thing is in. */
    SetSucceedCallback<Owner>(onSucceed: (this: Owner) => void, owner?: Owner) {
        this._onSucceed = () => onSucceed.call(owner as Owner);
    }

    CancelSucceedCallback() {
        this._onSucceed = null;
    }

    override OnLoad() {
        this._tilts = this._suitcaseItems.map(() => Math.floor(host.clock.Random() * 30) - 15);
        for (const [place, { Item }] of this._suitcaseItems.entries()) Item.Node.Angle = this._tilts[place] ?? 0;
    }

    override OnEnable() {
        this._drags = new UIIndexDragGroup(this._suitcaseItems.map(({ Item }) => Item));
        this._drags.AddDragStartListener(this.Lift, this);
        this._drags.AddDragEndListener(this.Drop, this);
    }

    override OnDisable() {
        this._drags?.RemoveAllListener();
    }

    private Lift(thing: number) {
        const node = this._suitcaseItems[thing]?.Item.Node;
        if (!node) return;
        node.Parent = this._outSpaceNode;
        node.Scale = DragScale;
        new Tween(node).To(TurnTime, { Angle: 0 }).Start();
    }

    private Drop(thing: number) {
        const { Item, TargetCell = [] } = this._suitcaseItems[thing] ?? {};
        if (!Item) return;
        const { Node: node } = Item;
        const cells = TargetCell.map((cell) => ({
            node: cell,
            place: cell.ToWorld(middle),
            isFree: cell.Children.length === 0,
        }));
        const cell = CatchingCell(node.ToWorld(middle), cells, this._distance);
        node.Scale = 1;
        if (!cell) {
            node.Parent = this._itemDragNode;
            new Tween(node).To(TurnTime, { Angle: this._tilts[thing] ?? 0 }).Start();
            if (this.IsOverCell(node)) C2.Tip('GapBelongsToOthers');
            return;
        }
        Item.Interactive = false;
        node.Parent = cell.node;
        node.MoveTo(0, 0);
        C2.Sound('ClothIsTouched');
        this._packed++;
        if (this._packed === this._suitcaseItems.length) this._onSucceed?.();
    }

    /** It lies in a gap as if it were packed. */
    private IsOverCell(node: DisplayNode) {
        const { x, y } = node.ToWorld(middle);
        const gaps = this._suitcaseItems.flatMap(({ TargetCell }) => TargetCell.map((cell) => cell.ToWorld(middle)));
        return gaps.some((gap) => Math.hypot(gap.x - x, gap.y - y) < this._distance);
    }
}
