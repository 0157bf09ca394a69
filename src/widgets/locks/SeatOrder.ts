/** Pieces of different widths that stand side by side, from x = 0 on. */
export interface Seats {
    readonly widths: ReadonlyMap<number, number>;
    readonly gap: number;
}

/** The left edge of each piece, in this order. */
export function EdgesOf(order: readonly number[], { widths, gap }: Seats) {
    const edges = new Map<number, number>();
    let x = 0;
    for (const uid of order) {
        edges.set(uid, x);
        x += (widths.get(uid) ?? 0) + gap;
    }
    return edges;
}

/**
 * A finger at `x` holds a piece: it changes places with the one whose place that is. Not with a wider one that would
 * still lie under the finger, for the next move would change them back.
 */
export function PassOver(order: readonly number[], held: number, x: number, seats: Seats) {
    const isUnder = (uid: number, edges: ReadonlyMap<number, number>) => {
        const edge = edges.get(uid) ?? 0;
        return x > edge && x < edge + (seats.widths.get(uid) ?? 0);
    };
    const edges = EdgesOf(order, seats);
    const other = order.find((uid) => uid !== held && isUnder(uid, edges));
    if (other === undefined) return order;
    const changed = order.map((uid) => (uid === held ? other : uid === other ? held : uid));
    return isUnder(other, EdgesOf(changed, seats)) ? order : changed;
}
