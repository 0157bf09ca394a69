import type { C4LingRoom_W2ShelfModel } from '#models';
import { Nudge } from '../../../engine/Guise';
import type { TouchEvent } from '../../../engine/TouchEvent';
import type { Tween } from '../../../engine/Tween';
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
    /** The player has changed the row, and waits for what it says. */
    private _isTried = false;
    private _held: number | null = null;
    /** The row from which it was taken up. */
    private _row: readonly number[] = [];
    /** Where the finger came down beside the goods. */
    private _touched = 0;
    /** Where each good stands or goes; none before the row is first laid out. */
    private _goals: ({ X: number; Y: number } | undefined)[] = [];
    private _moves: (Tween | undefined)[] = [];

    OnShow() {
        this._chosen = null;
        this._held = null;
        this._goals = [];
        for (const [good, drag] of this.Goods.entries()) {
            this.OnNode(drag.Node, UICommonDrag.STATE_UPDATE, (_, state, event) =>
                this.OnFinger(good, state as UICommonDragState, event as TouchEvent),
            );
        }
        this.OnNode(this.ViewModel.PutBtn.Node, 'touch-start', ({ Place: finger }) => {
            this._touched = placeAt(this.ViewModel.PropBtn1.Node.InParent(finger).x);
        });
        this.OnClick('PutBtn', this.OnGap);
        this.OnClick('KeyBtn', () => C4.Pick('BedsideTableKey'));
        this.Draw(this.Refresh);
        this.CheckSoon(this.TryOpen);
    }

    private get Goods() {
        const { PropBtn1, PropBtn2, PropBtn3, PropBtn4, PropBtn5, PropBtn6, PropBtn7 } = this.ViewModel;
        return [PropBtn1, PropBtn2, PropBtn3, PropBtn4, PropBtn5, PropBtn6, PropBtn7];
    }

    private Refresh() {
        const { PropBtn3, PropBtn7, PutBtn, GridNode, KeyBtn } = this.ViewModel;
        PropBtn3.Node.Active = C4.Used('Sunscreen');
        PropBtn7.Node.Active = C4.Used('FaceSerum');
        PutBtn.Node.Active = !C4.Used('Sunscreen', 'FaceSerum');
        GridNode.Active = C4.Has('LINGROOM_SHELF_UNLOCKED');
        KeyBtn.Node.Active = !C4.Picked('BedsideTableKey');
        for (const [place, good] of C4.Progress.ShelfGoods.entries()) {
            if (good !== this._held) this.Move(good, place);
        }
    }

    /** At once when the row is first laid out. */
    private Move(good: number, place: number) {
        const node = this.Goods[good]?.Node;
        const goal = { X: First.x + place * Step, Y: First.y + (good === this._chosen ? Lift : 0) };
        const last = this._goals[good];
        if (!node || (last?.X === goal.X && last.Y === goal.Y)) return;
        this._goals[good] = goal;
        this._moves[good]?.Stop();
        if (last) this._moves[good] = this.Tween(node).To(MoveTime, goal, 'quadOut').Start();
        else node.MoveTo(goal.X, goal.Y);
    }

    private OnFinger(good: number, state: UICommonDragState, event: TouchEvent) {
        if (state === UICommonDragState.DRAG_BEGIN) this.TakeUp(good);
        else if (state === UICommonDragState.DRAGING) this.Carry(good, event);
        else if (state === UICommonDragState.DRAG_END) this.LetGo(good);
    }

    private TakeUp(good: number) {
        this._chosen = null;
        this._held = good;
        this._row = C4.Progress.ShelfGoods;
        this._moves[good]?.Stop();
        this.ToFront(good);
        this.Refresh();
    }

    private Carry(good: number, { DeltaX }: TouchEvent) {
        const node = this.Goods[good]?.Node;
        if (!node) return;
        const last = First.x + (this.Goods.length - 1) * Step;
        node.MoveTo(Math.max(First.x, Math.min(last, node.X + DeltaX)), First.y + Lift);
        this._goals[good] = { X: node.X, Y: node.Y };
        this.Put(good, placeAt(node.X), this._row);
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
    private OnGap() {
        const chosen = this._chosen;
        if (this.Bring(this._touched)) return;
        if (chosen === null) {
            C4.Tip('SkincareIsIncomplete');
            return;
        }
        this._chosen = null;
        this.Put(chosen, this._touched);
        this.Refresh();
    }

    /** A good that the player brings stands where it is put down. False when there is none in their hand. */
    private Bring(place: number) {
        const newcomer = newcomers.find(({ item }) => C4.UseSelected(item));
        if (!newcomer) return false;
        C4.Sound('GlassIsTouched');
        this._goals[newcomer.good] = undefined;
        this.Arrange(PutDown(C4.Progress.ShelfGoods, newcomer.good, place, this.Missing));
        if (this.Missing.length === 0 && !this.IsInOrder) C4.Tip('SkincareNeedsSorting');
        return true;
    }
}

function placeAt(x: number) {
    return Math.max(0, Math.min(6, Math.round((x - First.x) / Step)));
}

export const C4LingRoom_W2Shelf = DefineView(UIKeys.C4LingRoom_W2Shelf, C4LingRoom_W2ShelfCtrl);
