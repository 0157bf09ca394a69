/** Takes a good out of the row and puts it where another one stands; those between move up. */
export function PutInPlace(order: readonly number[], good: number, place: number) {
    const others = order.filter((other) => other !== good);
    return [...others.slice(0, place), good, ...others.slice(place)];
}

/** As `PutInPlace`, but where one of the `missing` goods leaves a gap, the others may stay. */
export function PutDown(order: readonly number[], good: number, place: number, missing: readonly number[]) {
    const there = order[place];
    if (there === undefined || !missing.includes(there)) return PutInPlace(order, good, place);
    return order.with(order.indexOf(good), there).with(place, good);
}

/** Whether the goods that are not missing stand in the right order. */
export function AreInOrder(
    order: readonly number[],
    missing: readonly number[],
    isRight: (order: readonly number[]) => boolean,
): boolean {
    const [good, ...others] = missing;
    if (good === undefined) return isRight(order);
    return order.some((_, place) => AreInOrder(PutInPlace(order, good, place), others, isRight));
}
