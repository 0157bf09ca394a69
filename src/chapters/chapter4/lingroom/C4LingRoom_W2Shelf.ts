import type { C4LingRoom_W2ShelfModel } from '#models';
import { ComeFrom, Nudge } from '../../../engine/Guise';
import type { TouchEvent } from '../../../engine/TouchEvent';
import { UICommonDrag, UICommonDragState } from '../../../widgets/drags/UICommonDrag';
import { C4, C4Ctrl, DefineView, UIKeys } from '../C4';
import { AreInOrder, PutDown } from './GoodsOrder';

/** What has to be brought. */
const newcomers = [
    { item: 'Sunscreen', good: 2 },
    { item: 'FaceSerum', good: 6 },
] as const;

/** Where the first good stands on the board, and how far it is to the next. */
const First = { x: -457, y: -165 };
const Step = 150;
/** A chosen good is lifted so far. */
const Lift = 20;
const MoveTime = 0.2;

/** 绫花's shelf from near. A good is put before another by touching both, or by pulling it along the row. */
export class C4LingRoom_W2ShelfCtrl extends C4Ctrl<C4LingRoom_W2ShelfModel> {
    private _chosen: number | null = null;
    /** What is pulled along, and the row from which it was taken up. */
    private _held: { readonly good: number; readonly row: readonly number[] } | null = null;
    /** The player has changed the row, and waits for what it says. */
    private _isTried = false;

    OnShow() {
        this._chosen = null;
        this._held = null;
        for (const [good, drag] of this.Goods.entries()) {
            this.OnNode(drag.Node, UICommonDrag.STATE_UPDATE, (_, state, event) =>
                this.OnFinger(good, state as UICommonDragState, event as TouchEvent),
            );
        }
        this.OnNode(this.ViewModel.PutBtn.Node, 'touch-end', this.OnGap);
        this.OnClick('KeyBtn', () => C4.Pick('BedsideTableKey'));
        this.Draw(this.Refresh);
        // The row is there from the start.
        for (const { Node: node } of this.Goods) node.Guise = null;
        this.CheckSoon(this.TryOpen);
    }

    private get Goods() {
        const { PropBtn1, PropBtn2, PropBtn3, PropBtn4, PropBtn5, PropBtn6, PropBtn7 } = this.ViewModel;
        return [PropBtn1, PropBtn2, PropBtn3, PropBtn4, PropBtn5, PropBtn6, PropBtn7];
    }

    private Refresh() {
        const { PropBtn3, PropBtn7, PutBtn, GridNode, KeyBtn } = this.ViewModel;
        for (const [place, good] of C4.Progress.ShelfGoods.entries()) {
            if (good !== this._held?.good) this.Move(good, place);
        }
        PropBtn3.Node.Active = C4.Used('Sunscreen');
        PropBtn7.Node.Active = C4.Used('FaceSerum');
        PutBtn.Node.Active = !C4.Used('Sunscreen', 'FaceSerum');
        GridNode.Active = C4.Has('LINGROOM_SHELF_UNLOCKED');
        KeyBtn.Node.Active = !C4.Picked('BedsideTableKey');
    }

    /** The eye sees it go there, unless it has only just been brought. */
    private Move(good: number, place: number) {
        const node = this.Goods[good]?.Node;
        if (!node) return;
        const { X: x, Y: y, Guise: seen } = node;
        node.MoveTo(First.x + place * Step, First.y + (good === this._chosen ? Lift : 0));
        if (!node.Active || (x === node.X && y === node.Y)) return;
        ComeFrom(node, MoveTime, { X: x + (seen?.X ?? 0) - node.X, Y: y + (seen?.Y ?? 0) - node.Y });
    }

    private OnFinger(good: number, state: UICommonDragState, event: TouchEvent) {
        if (state === UICommonDragState.DRAG_BEGIN) this.TakeUp(good);
        else if (state === UICommonDragState.DRAGING) this.Carry(good, event);
        else if (state === UICommonDragState.DRAG_END) this.LetGo(good);
    }

    private TakeUp(good: number) {
        this._chosen = null;
        this._held = { good, row: C4.Progress.ShelfGoods };
        this.ToFront(good);
        this.Refresh();
    }

    private Carry(good: number, { DeltaX }: TouchEvent) {
        const node = this.Goods[good]?.Node;
        if (!node || !this._held) return;
        const last = First.x + (this.Goods.length - 1) * Step;
        node.MoveTo(Math.max(First.x, Math.min(last, node.X + DeltaX)), First.y + Lift);
        this.Put(good, placeAt(node.X), this._held.row);
    }

    private LetGo(good: number) {
        const isTap = this._held === null;
        if (isTap && !this.Bring(C4.Progress.ShelfGoods.indexOf(good))) this.Touch(good);
        this._held = null;
        this.Refresh();
        this.CheckSoon(this.TryOpen);
    }

    private Touch(good: number) {
        C4.Sound('GlassIsTouched');
        const chosen = this._chosen;
        this._chosen = chosen === null ? good : null;
        if (chosen === null) this.ToFront(good);
        else if (chosen !== good) this.Put(chosen, C4.Progress.ShelfGoods.indexOf(good));
    }

    private ToFront(good: number) {
        const node = this.Goods[good]?.Node;
        if (node) node.SiblingIndex = Number.POSITIVE_INFINITY;
    }

    private Put(good: number, place: number, row = C4.Progress.ShelfGoods) {
        if (C4.Progress.ShelfGoods.indexOf(good) === place) return;
        this.Arrange(PutDown(row, good, place, this.Missing));
        if (C4.Has('LINGROOM_SHELF_UNLOCKED')) C4.Tip('ShelfHasServed');
    }

    private Arrange(row: readonly number[]) {
        C4.Progress.ShelfGoods = row;
        this._isTried = true;
        this.CheckSoon(this.TryOpen);
    }

    private TryOpen() {
        if (C4.Has('LINGROOM_SHELF_UNLOCKED')) return;
        if (this.Missing.length === 0 && this.IsInOrder) {
            C4.Sound('ShelfFlapOpens');
            C4.Add('LINGROOM_SHELF_UNLOCKED');
        } else if (this._isTried && this._held === null) {
            this._isTried = false;
            this.Answer();
        }
    }

    /** The goods that are still to be brought. */
    private get Missing() {
        return newcomers.filter(({ item }) => !C4.Used(item)).map(({ good }) => good);
    }

    private get IsInOrder() {
        return AreInOrder(C4.Progress.ShelfGoods, this.Missing, (goods) => C4.Fits('C4_SHELF_ID', goods.join('')));
    }

    /** In the right order as far as they go, or not. */
    private Answer() {
        const missing = this.Missing.length;
        if (this.IsInOrder) C4.Tip(missing === 1 ? 'ShelfLacksOne' : 'ShelfLacksTwo');
        else if (missing === 0) {
            for (const { Node: node } of this.Goods) Nudge(node, { X: 5 });
        }
    }

    /** It takes a good that is brought, or the chosen one. */
    private OnGap({ StartX: x, StartY: y }: TouchEvent) {
        const chosen = this._chosen;
        const place = placeAt(this.ViewModel.PropBtn1.Node.InParent({ x, y }).x);
        if (this.Bring(place)) return;
        if (chosen === null) {
            C4.Tip('SkincareIsIncomplete');
            return;
        }
        this._chosen = null;
        this.Put(chosen, place);
        this.Refresh();
    }

    /** A good that the player brings stands where it is put down. False when there is none in their hand. */
    private Bring(place: number) {
        const newcomer = newcomers.find(({ item }) => C4.UseSelected(item));
        if (!newcomer) return false;
        C4.Sound('GlassIsTouched');
        this.Arrange(PutDown(C4.Progress.ShelfGoods, newcomer.good, place, this.Missing));
        if (this.Missing.length === 0 && !this.IsInOrder) C4.Tip('SkincareNeedsSorting');
        return true;
    }
}

function placeAt(x: number) {
    return Math.max(0, Math.min(6, Math.round((x - First.x) / Step)));
}

export const C4LingRoom_W2Shelf = DefineView(UIKeys.C4LingRoom_W2Shelf, C4LingRoom_W2ShelfCtrl);
