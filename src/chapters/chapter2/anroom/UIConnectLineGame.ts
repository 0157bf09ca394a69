import { Component } from '../../../engine/Component';
import type { DisplayNode, Point } from '../../../engine/DisplayNode';
import type { Graphics } from '../../../engine/Graphics';
import type { TouchEvent } from '../../../engine/TouchEvent';
import { Tween } from '../../../engine/Tween';
import { C2 } from '../C2';
import { ConnectLineBoard } from './ConnectLineBoard';
import { type Cell, IsUpward, TriangleGrid } from './TriangleGrid';

/** Two tokens of one colour, drawn where they begin. */
export interface UIConnectItem {
    readonly target0: DisplayNode;
    readonly target1: DisplayNode;
    readonly fillColor: string;
}

/** Seconds in which a token comes to rest, or into the hand. */
const MoveTime = 0.2;

/** The cable board: turns fingers into moves of a `ConnectLineBoard`, and shows it. */
export class UIConnectLineGame extends Component {
    protected _graph: Graphics | null = null;
    /** From the edge of a cell to its paint. */
    protected _halfLineWidth = 1;
    /** From a cell's middle to its token. */
    protected _itemYOffset = 7;
    protected _items: readonly UIConnectItem[] = [];
    /** The middle of cell (0, 0). */
    protected _startPos: Point = { x: 0, y: 0 };
    protected _size = { width: 116, height: 100 };
    protected _coords: readonly Point[] = [];
    protected _selectScale = 1.1;
    private _grid = new TriangleGrid(this._startPos, this._size);
    private _board?: ConnectLineBoard;
    private _held?: DisplayNode;
    private readonly _moves = new Map<DisplayNode, Tween>();
    private _onEnd: ((isSolved: boolean) => void) | null = null;

    /** Called once every pair is joined; solved is the board when no cell is empty then. */
    SetGameEndHandler(onEnd: ((isSolved: boolean) => void) | null) {
        this._onEnd = onEnd;
    }

    /** Always begins anew. */
    Show() {
        this.Reset();
        this.Node.On('touch-start', this.OnTouchStart, this);
        this.Node.On('touch-move', this.OnTouchMove, this);
        this.Node.On('touch-end', this.OnTouchEnd, this);
        this.Node.On('touch-cancel', this.OnTouchEnd, this);
    }

    Hide() {
        this.Node.OffOwner(this);
    }

    Reset() {
        for (const move of this._moves.values()) move.Stop();
        this._held = undefined;
        this.Board.Reset();
        for (const [number, token] of this.Tokens.entries()) {
            const cell = this.Board.CellOf(number);
            const { x, y } = this.RestOf(cell);
            token.MoveTo(x, y);
            token.Angle = angleOf(cell);
            token.Scale = 1;
            token.Opacity = 255;
            token.Active = true;
        }
        this.Repaint();
    }

    /** The drawing says where the tokens lie, so it is read before the first of them has moved. */
    private get Board() {
        if (this._board) return this._board;
        this._grid = new TriangleGrid(this._startPos, this._size);
        const cellOf = ({ X: x, Y: y }: DisplayNode) => this._grid.CellAt({ x, y });
        const pairs = this._items.map(({ target0, target1 }) => [cellOf(target0), cellOf(target1)] as const);
        this._board = new ConnectLineBoard(this._coords, pairs);
        return this._board;
    }

    private get Tokens() {
        return this._items.flatMap(({ target0, target1 }) => [target0, target1]);
    }

    private RestOf(cell: Cell) {
        return this._grid.RestOf(cell, this._itemYOffset);
    }

    private Repaint() {
        this._graph?.Clear();
        for (const { cell, pair } of this.Board.Painted) {
            const color = this._items[pair]?.fillColor ?? '#ffffff';
            this._graph?.Polygon(this._grid.CornersOf(cell, this._halfLineWidth)).Fill(color);
        }
    }

    private OnTouchStart(event: TouchEvent) {
        const at = this.Node.ToLocal(event.Place);
        const number = this.Board.Take(this._grid.CellAt(at));
        const token = this.Tokens[number ?? -1];
        this._held = token;
        if (!token) return;
        C2.Sound('WoodIsTouched');
        token.SiblingIndex = Number.POSITIVE_INFINITY;
        token.MoveTo(at.x, at.y);
        this.Move(token, new Tween(token).To(MoveTime, { Scale: this._selectScale }));
    }

    private OnTouchMove(event: TouchEvent) {
        const token = this._held;
        const at = this.Node.ToLocal(event.Place);
        if (!token) return;
        const step = this.Board.Lead(this._grid.CellAt(at));
        if (step === 'ends') this.OnTouchEnd(event);
        else if (step === 'joins') this.Join(token);
        else if (step !== 'off') token.MoveTo(at.x, at.y);
        if (step === 'grows') this.Repaint();
    }

    private OnTouchEnd(event: TouchEvent) {
        const token = this._held;
        if (!token) return;
        this._held = undefined;
        this.Board.LetGo(this._grid.CellAt(this.Node.ToLocal(event.Place)));
        this.Move(token, this.Settle(token));
    }

    private Join(token: DisplayNode) {
        C2.Sound('MetalIsTouched');
        this._held = undefined;
        const isLast = this.Board.AreAllJoined;
        const Angle = angleOf(this.Board.CellOf(this.Tokens.indexOf(token)));
        const fade = new Tween(token).To(MoveTime, { Angle, Opacity: 0 });
        const end = () => {
            token.Active = false;
            if (isLast) this._onEnd?.(this.Board.IsFull);
        };
        this.Move(token, new Tween(token).Together(this.Settle(token), fade).Call(end));
    }

    private Settle(token: DisplayNode) {
        const { x: X, y: Y } = this.RestOf(this.Board.CellOf(this.Tokens.indexOf(token)));
        return new Tween(token).To(MoveTime, { X, Y, Scale: 1 }, 'quadOut');
    }

    /** A token does one thing at a time. */
    private Move(token: DisplayNode, move: Tween) {
        this._moves.get(token)?.Stop();
        this._moves.set(token, move.Start());
    }
}

/** Tokens hang in hanging triangles. */
function angleOf(cell: Cell) {
    return IsUpward(cell) ? 0 : 180;
}
