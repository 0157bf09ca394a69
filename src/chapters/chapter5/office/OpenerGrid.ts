export const Rows = 3;
export const Columns = 8;

/** Held fast by the bolt until the gear turns. */
const Bolt = 17;

/** `#` is wood. Cells count from the upper left, row by row. */
const cabinet = '#.......' + '..######' + '#.......';

/**
 * Whether a letter opener can slide to that cell: to the next one in its row or column, if nothing stands there.
 * `openers` has the cell of each.
 */
export function CanSlide(openers: readonly number[], from: number, to: number, isBolted: boolean) {
    const isFree = cabinet[to] === '.' && !openers.includes(to) && !(isBolted && to === Bolt);
    const rows = Math.abs(rowOf(from) - rowOf(to));
    const columns = Math.abs(columnOf(from) - columnOf(to));
    return isFree && rows + columns === 1;
}

export const rowOf = (cell: number) => Math.floor(cell / Columns);
export const columnOf = (cell: number) => cell % Columns;
