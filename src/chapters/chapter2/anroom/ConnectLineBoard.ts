import { AreNeighbours, type Cell, IsSame } from './TriangleGrid';

/** The two tokens of a colour, where they lie at first. */
export type Pair = readonly [Cell, Cell];

interface Token {
    readonly pair: number;
    readonly partner: number;
    cell: Cell;
    /** Only one end of a path that has grown can be led on. */
    isLocked: boolean;
}

/** What came of leading the token in hand to a cell. */
export type Step =
    /** The finger has left the board: the token does not follow it there. */
    | 'off'
    /** It is there already. */
    | 'stays'
    /** The path has a new cell. */
    | 'grows'
    /** It has come to its partner. */
    | 'joins'
    /** There is no way: the token is to be let go. */
    | 'ends';

/**
 * The rules of the cable board: each colour is led cell by cell from one token to the other, and no cell may stay
 * empty. Tokens have numbers: 0 and 1 are the first pair, 2 and 3 the second.
 */
export class ConnectLineBoard {
    private _tokens: readonly Token[] = [];
    /** Which pair has painted a cell, in the order of `_cells`. */
    private _colors: (number | undefined)[] = [];
    private _held?: Token;
    private _joined = 0;

    constructor(
        private readonly _cells: readonly Cell[],
        private readonly _pairs: readonly Pair[],
    ) {
        this.Reset();
    }

    Reset() {
        this._held = undefined;
        this._joined = 0;
        this._colors = this._cells.map(() => undefined);
        this._tokens = this._pairs.flatMap((cells, pair) =>
            cells.map((cell, end) => ({ pair, partner: 2 * pair + 1 - end, cell, isLocked: false })),
        );
        for (const { pair, cell } of this._tokens) this.Paint(cell, pair);
    }

    /** The painted cells, each with the number of its pair. */
    get Painted() {
        return this._cells.flatMap((cell, place) => {
            const pair = this._colors[place];
            return pair === undefined ? [] : [{ cell, pair }];
        });
    }

    get IsFull() {
        return this._colors.every((pair) => pair !== undefined);
    }

    get AreAllJoined() {
        return this._joined === this._pairs.length;
    }

    /** Where a token lies, or the last cell to which it was led. */
    CellOf(token: number): Cell {
        return this._tokens[token]?.cell ?? { x: 0, y: 0 };
    }

    /** Takes the token that lies there in hand, and gives its number. */
    Take(cell: Cell) {
        const token = this._tokens.findIndex((one) => !one.isLocked && IsSame(one.cell, cell));
        this._held = this._tokens[token];
        if (!this._held) return undefined;
        this.PartnerOf(this._held).isLocked = true;
        return token;
    }

    /** Leads the token in hand to a cell. After 'ends' it is still in hand. */
    Lead(cell: Cell): Step {
        const held = this._held;
        if (!held || !this._cells.some((one) => IsSame(one, cell))) return 'off';
        if (IsSame(cell, held.cell)) return 'stays';
        if (!AreNeighbours(held.cell, cell)) return 'ends';
        const isPartner = IsSame(cell, this.PartnerOf(held).cell);
        if (!isPartner && this.ColorOf(cell) !== undefined) return 'ends';
        held.cell = cell;
        this.Paint(cell, held.pair);
        if (!isPartner) return 'grows';
        held.isLocked = true;
        this._held = undefined;
        this._joined++;
        return 'joins';
    }

    /** Lets the token go where it was led to last; a path that has not grown may be begun from the other end. */
    LetGo(finger: Cell) {
        const held = this._held;
        this._held = undefined;
        if (!held) return;
        const length = this._colors.filter((pair) => pair === held.pair).length;
        if (IsSame(finger, held.cell) && length <= 2) this.PartnerOf(held).isLocked = false;
    }

    private ColorOf(cell: Cell) {
        return this._colors[this._cells.findIndex((one) => IsSame(one, cell))];
    }

    private Paint(cell: Cell, pair: number) {
        this._colors[this._cells.findIndex((one) => IsSame(one, cell))] = pair;
    }

    private PartnerOf(token: Token) {
        return this._tokens[token.partner] ?? token;
    }
}
