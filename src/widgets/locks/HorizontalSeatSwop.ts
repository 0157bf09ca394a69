import { Component } from '../../engine/Component';
import { Guise } from '../../engine/Guise';
import type { TouchEvent } from '../../engine/TouchEvent';
import { Tween } from '../../engine/Tween';
import { UICommonDrag, UICommonDragState } from '../drags/UICommonDrag';
import type { HorizontalSeatSwopDrag } from './HorizontalSeatSwopDrag';
import { EdgesOf, PassOver, type Seats } from './SeatOrder';

/**
 * A row of pieces that is put in order by dragging them sideways, and where a tap has no other meaning (`_hasTaps`) also
 * by touching two, which change places. Its node raises `SEAT_STATE_UPDATE` with the order as
 * a text whenever a piece was let go and stands in its place.
 *
 *     SeatSwop.Reset(record.Order);
 *     this.OnNode(SeatSwop.Node, HorizontalSeatSwop.SEAT_STATE_UPDATE, () => { record.Order = SeatSwop.GetUids(); });
 */
export class HorizontalSeatSwop extends Component {
    static readonly SEAT_STATE_UPDATE = 'seat-state-update';

    protected _seatswops: HorizontalSeatSwopDrag[] = [];
    protected _spaceingX = 0;
    protected _hasTaps = false;
    /** Touched, and waiting for another. */
    private _chosen?: number;
    private _isDragged = false;
    private _uids: readonly number[] = [];
    private readonly _tweens = new Map<number, Tween>();

    /** Lays the pieces out in this order; nobody is told. */
    Reset(order: readonly number[]) {
        this.Dispose();
        this._uids = [...order];
        for (const [uid, edge] of EdgesOf(order, this.Seats)) {
            const node = this.NodeOf(uid);
            if (node) node.X = edge;
        }
    }

    /** The first of two taps is forgotten. */
    Unchoose() {
        const node = this._chosen === undefined ? undefined : this.NodeOf(this._chosen);
        if (node) node.Guise = null;
        this._chosen = undefined;
    }

    /** From left to right. */
    GetUids() {
        return [...this._uids];
    }

    Dispose() {
        this.Unchoose();
        this._uids = [];
        for (const tween of this._tweens.values()) tween.Stop();
        this._tweens.clear();
    }

    override OnEnable() {
        for (const seat of this._seatswops) {
            seat.Node.On(UICommonDrag.STATE_UPDATE, this.OnSeat as (...values: unknown[]) => void, this);
        }
    }

    override OnDisable() {
        for (const seat of this._seatswops) seat.Node.OffOwner(this);
    }

    private get Seats(): Seats {
        const widths = new Map(this._seatswops.map(({ UID, Node }) => [UID, Node.Width]));
        return { widths, gap: this._spaceingX };
    }

    private NodeOf(uid: number) {
        return this._seatswops.find((seat) => seat.UID === uid)?.Node;
    }

    private OnSeat(uid: number, state: UICommonDragState, event: TouchEvent) {
        const node = this.NodeOf(uid);
        if (!node) return;
        if (state === UICommonDragState.DRAG_PREPARE) {
            this._isDragged = false;
            this._tweens.get(uid)?.Stop();
            node.SiblingIndex = Number.POSITIVE_INFINITY;
        } else if (state === UICommonDragState.DRAG_BEGIN) {
            this._isDragged = true;
            this.Unchoose();
        } else if (state === UICommonDragState.DRAGING) this.OnHeld(uid, event);
        else if (state === UICommonDragState.DRAG_END) {
            if (this._hasTaps && !this._isDragged) this.OnTap(uid);
            this.OnLetGo(uid);
        }
    }

    private OnTap(uid: number) {
        const first = this._chosen;
        this.Unchoose();
        if (first === uid) return;
        if (first === undefined) {
            this._chosen = uid;
            const node = this.NodeOf(uid);
            if (node) node.Guise = Object.assign(new Guise(), { Y: 24 });
            return;
        }
        this._uids = this._uids.map((one) => (one === uid ? first : one === first ? uid : one));
        this.Slide(first, 0.2);
    }

    private OnHeld(held: number, { Place: finger }: TouchEvent) {
        const order = PassOver(this._uids, held, this.Node.ToLocal(finger).x, this.Seats);
        if (order === this._uids) return;
        this._uids = order;
        for (const uid of order) if (uid !== held) this.Slide(uid, 0.2);
    }

    private OnLetGo(uid: number) {
        this.Slide(uid, 0.1)?.Call(() => this.Node.Emit(HorizontalSeatSwop.SEAT_STATE_UPDATE, this._uids.join('')));
    }

    private Slide(uid: number, seconds: number) {
        const node = this.NodeOf(uid);
        const X = EdgesOf(this._uids, this.Seats).get(uid);
        if (!node || X === undefined) return undefined;
        this._tweens.get(uid)?.Stop();
        const tween = new Tween(node).To(seconds, { X }, 'quadOut').Start();
        this._tweens.set(uid, tween);
        return tween;
    }
}
