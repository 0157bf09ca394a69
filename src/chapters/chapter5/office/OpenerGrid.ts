export const Rows = 3;
export const Columns = 8;

/** Held fast by the bolt until the gear turns. */
const Bolt = 17;

/** `#` is wood. Cells count from the upper left, row by row. */
const cabinet = '#.......' + '..######' + '#.......';

export const rowOf = (cell: number) => Math.floor(cell / Columns);
export const columnOf = (cell: number) => cell % Columns;

/**
 * The cells through which a letter opener slides to one beside its own, or round the corner to the one behind; none if
 * something stands in the way. `openers` has the cell of each.
 */
export function WayTo(openers: readonly number[], from: number, to: number, isBolted: boolean): readonly number[] {
    const isFree = (cell: number) => cabinet[cell] === '.' && !openers.includes(cell) && !(isBolted && cell === Bolt);
    const rows = Math.abs(rowOf(from) - rowOf(to));
    const columns = Math.abs(columnOf(from) - columnOf(to));
    if (!isFree(to) || rows > 1 || columns > 1) return [];
    if (rows + columns === 1) return [to];
    const corners = [rowOf(from) * Columns + columnOf(to), rowOf(to) * Columns + columnOf(from)];
    const corner = corners.find(isFree);
    return corner === undefined ? [] : [corner, to];
}
