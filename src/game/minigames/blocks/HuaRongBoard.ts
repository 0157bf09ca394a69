import type { Point } from '../../../engine/DisplayNode';

export enum EHuaRongItemType {
    /** It has to leave the board. */
    Exile = 0,
    Obstacle = 1,
}

export enum EHuaRongItemDirection {
    Horizontal = 0,
    Vertical = 1,
    Free = 2,
}

export enum EHuaRongMoveDirection {
    Left = 0,
    Right = 1,
    Up = 2,
    Down = 3,
}

/** A block: its lower left cell, counted from the board's lower left corner, and its size. */
export class HuaRongOption {
    readonly direction: EHuaRongItemDirection;

    constructor(
        public x: number,
        public y: number,
        readonly w: number,
        readonly h: number,
        readonly type: EHuaRongItemType,
    ) {
        const { Free, Horizontal, Vertical } = EHuaRongItemDirection;
        this.direction = w === h ? Free : w > h ? Horizontal : Vertical;
    }
}

const Rows = 6;
/** The last column is wall but for the exit, and only the exile may enter that. */
const Columns = 7;
const Exit: Point = { x: Columns - 1, y: 3 };

const steps: Readonly<Record<EHuaRongMoveDirection, Point>> = {
    [EHuaRongMoveDirection.Left]: { x: -1, y: 0 },
    [EHuaRongMoveDirection.Right]: { x: 1, y: 0 },
    [EHuaRongMoveDirection.Up]: { x: 0, y: 1 },
    [EHuaRongMoveDirection.Down]: { x: 0, y: -1 },
};

/** Blocks that slide along their long side until the exile has found the way out. */
export class HuaRongBoard {
    constructor(private readonly _blocks: readonly HuaRongOption[]) {
        const crossed = _blocks.find((block) => !this.Fits(block, block));
        if (crossed) throw new Error(`a block lies on the one at ${crossed.x}, ${crossed.y}, or beside the board`);
    }

    get IsCompleted() {
        return this._blocks.some((block) => covers(block, Exit));
    }

    /** The place nearest to the wished one that a block can reach without lifting; between two cells, too. */
    Slide(block: HuaRongOption, { x, y }: Point): Point {
        const { Left, Right, Up, Down } = EHuaRongMoveDirection;
        const { Free, Horizontal } = EHuaRongItemDirection;
        const isSideways =
            block.direction === Free ? Math.abs(x - block.x) >= Math.abs(y - block.y) : block.direction === Horizontal;
        return {
            x: isSideways ? clamp(x, block.x - this.Room(block, Left), block.x + this.Room(block, Right)) : block.x,
            y: isSideways ? block.y : clamp(y, block.y - this.Room(block, Down), block.y + this.Room(block, Up)),
        };
    }

    /** How many cells it can go that way. */
    private Room(block: HuaRongOption, direction: EHuaRongMoveDirection) {
        const { x, y } = steps[direction];
        let cells = 0;
        while (this.Fits(block, { x: block.x + x * (cells + 1), y: block.y + y * (cells + 1) })) cells++;
        return cells;
    }

    private Fits(block: HuaRongOption, { x, y }: Point) {
        const { w, h, type } = block;
        const { x: exit, y: row } = Exit;
        const isInside = x >= 0 && y >= 0 && x + w <= exit && y + h <= Rows;
        const isLeaving = type === EHuaRongItemType.Exile && x >= 0 && x + w <= Columns && y === row && h === 1;
        if (!isInside && !isLeaving) return false;
        return this._blocks.every(
            (other) =>
                other === block ||
                x >= other.x + other.w ||
                other.x >= x + w ||
                y >= other.y + other.h ||
                other.y >= y + h,
        );
    }
}

function clamp(at: number, low: number, high: number) {
    return Math.max(low, Math.min(high, at));
}

function covers({ x, y, w, h }: HuaRongOption, cell: Point) {
    return cell.x >= x && cell.x < x + w && cell.y >= y && cell.y < y + h;
}
