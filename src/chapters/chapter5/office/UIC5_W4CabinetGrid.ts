import { Sounds } from '#names';
import { GameAudioMgr } from '../../../audio/GameAudioMgr';
import type { Point } from '../../../engine/DisplayNode';
import { ComeFrom, Nudge } from '../../../engine/Guise';
import type { TouchEvent } from '../../../engine/TouchEvent';
import { KGUIEvent } from '../../../widgets/KGUIEvent';
import { Touchable } from '../../../widgets/Touchable';
import { C5 } from '../C5';
import { Columns, columnOf, Rows, rowOf, WayTo } from './OpenerGrid';
import type { UIC5_W4CabinetItem } from './UIC5_W4CabinetItem';

/** The cabinet's grid of three rows and eight columns, in which six letter openers slide. */
export class UIC5_W4CabinetGrid extends Touchable {
    protected _items: UIC5_W4CabinetItem[] = [];
    protected _cellSize = { width: 88, height: 99 };
    protected _paddingLeft = 12.5;
    protected _paddingTop = 2.5;
    /** Also when the finger has only touched one. */
    readonly OnDragEnd = new KGUIEvent();
    private _isBolted = true;
    private _held: UIC5_W4CabinetItem | null = null;
    private _finger: Point = { x: 0, y: 0 };
    /** Where it was pushed to last, and could not go. */
    private _blocked = -1;

    /** The cell of each opener, in their order. */
    get Indexs() {
        return this._items.map((item) => item.Index);
    }

    get Result() {
        return this.Indexs.join('-');
    }

    Setup(cells: readonly number[]) {
        for (const [place, item] of this._items.entries()) this.Place(item, cells[place] ?? item.Index);
    }

    SetLockState(isBolted: boolean) {
        this._isBolted = isBolted;
    }

    override OnDisable() {
        super.OnDisable();
        this._held = null;
    }

    protected override OnTouchStart(event: TouchEvent) {
        if (this._isBolted) {
            C5.Tip('GearIsNotTurning');
            return;
        }
        this._finger = this.Node.ToLocal(event.Place);
        const cell = this.CellAt(this._finger);
        this._held = this._items.find((item) => item.Index === cell) ?? null;
        this._blocked = -1;
        this._held?.Select();
    }

    /** A fast finger has been in the cells between, too. */
    protected override OnTouchMove(event: TouchEvent) {
        if (!this._held) return;
        const from = this._finger;
        const to = this.Node.ToLocal(event.Place);
        const steps = Math.ceil(Math.hypot(to.x - from.x, to.y - from.y) / 10);
        for (let step = 1; step <= steps; step++) {
            const part = step / steps;
            this.Follow(this._held, { x: from.x + (to.x - from.x) * part, y: from.y + (to.y - from.y) * part });
        }
        this._finger = to;
    }

    protected override OnTouchEnd() {
        if (!this._held) return;
        this._held.UnSelect();
        this._held = null;
        this.OnDragEnd.dispatch();
    }

    private Follow(item: UIC5_W4CabinetItem, finger: Point) {
        const to = this.CellAt(finger);
        const way = WayTo(this.Indexs, item.Index, to, this._isBolted);
        if (!way.length) this.Bump(item, to);
        for (const cell of way) {
            const { X, Y } = item.Node;
            this.Place(item, cell);
            ComeFrom(item.Node, 0.1, { X: X - item.Node.X, Y: Y - item.Node.Y });
            GameAudioMgr.Instance.PlaySoundNoRepeated(Sounds.LetterOpenerSlides);
        }
    }

    /** Something stands there: the finger feels it, once. */
    private Bump({ Index: from, Node: node }: UIC5_W4CabinetItem, to: number) {
        if (to === -1 || to === from || to === this._blocked) return;
        this._blocked = to;
        Nudge(node, { X: 12 * Math.sign(columnOf(to) - columnOf(from)), Y: 12 * Math.sign(rowOf(from) - rowOf(to)) });
        C5.Sound('MetalIsTouched');
    }

    private Place(item: UIC5_W4CabinetItem, cell: number) {
        const { width, height } = this._cellSize;
        item.Index = cell;
        item.Node.MoveTo(this.Corner.x + (columnOf(cell) + 0.5) * width, this.Corner.y - (rowOf(cell) + 0.5) * height);
    }

    /** -1 beside the grid. */
    private CellAt({ x, y }: Point) {
        const column = Math.floor((x - this.Corner.x) / this._cellSize.width);
        const row = Math.floor((this.Corner.y - y) / this._cellSize.height);
        const isInside = column >= 0 && column < Columns && row >= 0 && row < Rows;
        return isInside ? row * Columns + column : -1;
    }

    private get Corner(): Point {
        return { x: -this.Node.Width / 2 + this._paddingLeft, y: this.Node.Height / 2 - this._paddingTop };
    }
}
