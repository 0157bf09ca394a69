/** Takes a good out of the row and puts it where another one stands; those between move up. */
export function PutInPlace(order: readonly number[], good: number, place: number) {
    const others = order.filter((other) => other !== good);
    return [...others.slice(0, place), good, ...others.slice(place)];
}

/** The right order, when only `missing` stand in wrong places: that leaves their gaps where they belong. */
export function LeaveGaps(
    order: readonly number[],
    missing: readonly number[],
    isRight: (order: readonly number[]) => boolean,
): readonly number[] | undefined {
    const [good, ...others] = missing;
    if (good === undefined) return isRight(order) ? order : undefined;
    for (const place of order.keys()) {
        const found = LeaveGaps(PutInPlace(order, good, place), others, isRight);
        if (found) return found;
    }
    return undefined;
}
